/**
 * Where parcels go in Bangladesh: one district a line with some of its upazilas and thanas, and in brackets some of
 * their areas, each in both scripts.
 */
export const PLACES = `
Bagerhat বাগেরহাট: Bagerhat Sadar বাগেরহাট সদর, Mongla মোংলা, Fakirhat ফকিরহাট
Bandarban বান্দরবান: Bandarban Sadar বান্দরবান সদর, Thanchi থানচি, Ruma রুমা
Barguna বরগুনা: Barguna Sadar বরগুনা সদর, Amtali আমতলী
Barishal বরিশাল: Barishal Sadar বরিশাল সদর (Rupatali রূপাতলী/Nathullabad নথুল্লাবাদ), Bakerganj বাকেরগঞ্জ, Gournadi গৌরনদী
Bhola ভোলা: Bhola Sadar ভোলা সদর, Char Fasson চরফ্যাশন
Bogura বগুড়া: Bogura Sadar বগুড়া সদর (Satmatha সাতমাথা/Khandar খান্দার), Sherpur শেরপুর, Shibganj শিবগঞ্জ
Brahmanbaria ব্রাহ্মণবাড়িয়া: Brahmanbaria Sadar ব্রাহ্মণবাড়িয়া সদর, Ashuganj আশুগঞ্জ, Kasba কসবা
Chandpur চাঁদপুর: Chandpur Sadar চাঁদপুর সদর, Hajiganj হাজীগঞ্জ, Matlab মতলব
Chapainawabganj চাঁপাইনবাবগঞ্জ: Chapainawabganj Sadar চাঁপাইনবাবগঞ্জ সদর, Gomastapur গোমস্তাপুর
Chattogram চট্টগ্রাম: Kotwali কোতোয়ালী (Anderkilla আন্দরকিল্লা/Jamal Khan জামালখান), Panchlaish পাঁচলাইশ (Nasirabad নাসিরাবাদ/Muradpur মুরাদপুর), Double Mooring ডবলমুরিং (Agrabad আগ্রাবাদ), Khulshi খুলশী, Halishahar হালিশহর, Hathazari হাটহাজারী, Patiya পটিয়া, Sitakunda সীতাকুণ্ড
Chuadanga চুয়াডাঙ্গা: Chuadanga Sadar চুয়াডাঙ্গা সদর, Alamdanga আলমডাঙ্গা
Cox's Bazar কক্সবাজার: Cox's Bazar Sadar কক্সবাজার সদর (Kolatoli কলাতলী), Teknaf টেকনাফ, Ramu রামু
Cumilla কুমিল্লা: Cumilla Adarsha Sadar কুমিল্লা আদর্শ সদর (Kandirpar কান্দিরপাড়/Tomsom Bridge টমছম ব্রিজ), Laksam লাকসাম, Daudkandi দাউদকান্দি, Chauddagram চৌদ্দগ্রাম
Dhaka ঢাকা: Adabor আদাবর (Shekhertek শেখেরটেক), Badda বাড্ডা (Merul Badda মেরুল বাড্ডা), Banani বনানী, Cantonment ক্যান্টনমেন্ট, Dhamrai ধামরাই, Dhanmondi ধানমন্ডি (Jigatola জিগাতলা/Shankar শংকর/Kalabagan কলাবাগান), Gulshan গুলশান (Niketan নিকেতন), Hazaribagh হাজারীবাগ, Jatrabari যাত্রাবাড়ী (Dhania ধনিয়া), Keraniganj কেরানীগঞ্জ, Khilgaon খিলগাঁও (Taltola তালতলা), Khilkhet খিলক্ষেত (Nikunja নিকুঞ্জ), Lalbagh লালবাগ (Azimpur আজিমপুর), Mirpur মিরপুর (Pallabi পল্লবী/Kazipara কাজীপাড়া/Shewrapara শেওড়াপাড়া), Mohammadpur মোহাম্মদপুর (Tajmahal Road তাজমহল রোড/Bosila বসিলা), Motijheel মতিঝিল, Ramna রমনা (Eskaton ইস্কাটন), Savar সাভার (Ashulia আশুলিয়া/Hemayetpur হেমায়েতপুর), Tejgaon তেজগাঁও (Farmgate ফার্মগেট), Uttara উত্তরা (Sector 4 সেক্টর ৪/Sector 7 সেক্টর ৭/Sector 11 সেক্টর ১১)
Dinajpur দিনাজপুর: Dinajpur Sadar দিনাজপুর সদর, Birampur বিরামপুর, Parbatipur পার্বতীপুর
Faridpur ফরিদপুর: Faridpur Sadar ফরিদপুর সদর, Bhanga ভাঙ্গা
Feni ফেনী: Feni Sadar ফেনী সদর, Chhagalnaiya ছাগলনাইয়া
Gaibandha গাইবান্ধা: Gaibandha Sadar গাইবান্ধা সদর, Gobindaganj গোবিন্দগঞ্জ
Gazipur গাজীপুর: Gazipur Sadar গাজীপুর সদর (Joydebpur জয়দেবপুর/Chowrasta চৌরাস্তা), Tongi টঙ্গী (College Gate কলেজ গেট), Kaliakair কালিয়াকৈর, Sreepur শ্রীপুর
Gopalganj গোপালগঞ্জ: Gopalganj Sadar গোপালগঞ্জ সদর, Tungipara টুঙ্গিপাড়া
Habiganj হবিগঞ্জ: Habiganj Sadar হবিগঞ্জ সদর, Madhabpur মাধবপুর
Jamalpur জামালপুর: Jamalpur Sadar জামালপুর সদর, Sarishabari সরিষাবাড়ী
Jashore যশোর: Jashore Sadar যশোর সদর, Benapole বেনাপোল, Jhikargachha ঝিকরগাছা
Jhalokathi ঝালকাঠি: Jhalokathi Sadar ঝালকাঠি সদর, Nalchity নলছিটি
Jhenaidah ঝিনাইদহ: Jhenaidah Sadar ঝিনাইদহ সদর, Shailkupa শৈলকুপা
Joypurhat জয়পুরহাট: Joypurhat Sadar জয়পুরহাট সদর, Panchbibi পাঁচবিবি
Khagrachhari খাগড়াছড়ি: Khagrachhari Sadar খাগড়াছড়ি সদর, Ramgarh রামগড়
Khulna খুলনা: Khulna Sadar খুলনা সদর, Sonadanga সোনাডাঙ্গা, Khalishpur খালিশপুর, Dumuria ডুমুরিয়া
Kishoreganj কিশোরগঞ্জ: Kishoreganj Sadar কিশোরগঞ্জ সদর, Bhairab ভৈরব
Kurigram কুড়িগ্রাম: Kurigram Sadar কুড়িগ্রাম সদর, Ulipur উলিপুর
Kushtia কুষ্টিয়া: Kushtia Sadar কুষ্টিয়া সদর, Kumarkhali কুমারখালী
Lakshmipur লক্ষ্মীপুর: Lakshmipur Sadar লক্ষ্মীপুর সদর, Raipur রায়পুর
Lalmonirhat লালমনিরহাট: Lalmonirhat Sadar লালমনিরহাট সদর, Patgram পাটগ্রাম
Madaripur মাদারীপুর: Madaripur Sadar মাদারীপুর সদর, Shibchar শিবচর
Magura মাগুরা: Magura Sadar মাগুরা সদর, Shalikha শালিখা
Manikganj মানিকগঞ্জ: Manikganj Sadar মানিকগঞ্জ সদর, Singair সিঙ্গাইর
Meherpur মেহেরপুর: Meherpur Sadar মেহেরপুর সদর, Gangni গাংনী
Moulvibazar মৌলভীবাজার: Moulvibazar Sadar মৌলভীবাজার সদর, Sreemangal শ্রীমঙ্গল, Kulaura কুলাউড়া
Munshiganj মুন্সীগঞ্জ: Munshiganj Sadar মুন্সীগঞ্জ সদর, Sreenagar শ্রীনগর
Mymensingh ময়মনসিংহ: Mymensingh Sadar ময়মনসিংহ সদর (Ganginarpar গাঙ্গিনারপাড়), Bhaluka ভালুকা, Trishal ত্রিশাল
Naogaon নওগাঁ: Naogaon Sadar নওগাঁ সদর, Manda মান্দা
Narail নড়াইল: Narail Sadar নড়াইল সদর, Lohagara লোহাগড়া
Narayanganj নারায়ণগঞ্জ: Narayanganj Sadar নারায়ণগঞ্জ সদর (Chashara চাষাঢ়া/Fatullah ফতুল্লা), Siddhirganj সিদ্ধিরগঞ্জ, Rupganj রূপগঞ্জ, Sonargaon সোনারগাঁও
Narsingdi নরসিংদী: Narsingdi Sadar নরসিংদী সদর (Madhabdi মাধবদী), Palash পলাশ
Natore নাটোর: Natore Sadar নাটোর সদর, Singra সিংড়া
Netrokona নেত্রকোণা: Netrokona Sadar নেত্রকোণা সদর, Kendua কেন্দুয়া
Nilphamari নীলফামারী: Nilphamari Sadar নীলফামারী সদর, Saidpur সৈয়দপুর
Noakhali নোয়াখালী: Noakhali Sadar নোয়াখালী সদর (Maijdee মাইজদী), Begumganj বেগমগঞ্জ, Hatiya হাতিয়া
Pabna পাবনা: Pabna Sadar পাবনা সদর, Ishwardi ঈশ্বরদী
Panchagarh পঞ্চগড়: Panchagarh Sadar পঞ্চগড় সদর, Tetulia তেতুলিয়া
Patuakhali পটুয়াখালী: Patuakhali Sadar পটুয়াখালী সদর, Kalapara কলাপাড়া (Kuakata কুয়াকাটা)
Pirojpur পিরোজপুর: Pirojpur Sadar পিরোজপুর সদর, Mathbaria মঠবাড়িয়া
Rajbari রাজবাড়ী: Rajbari Sadar রাজবাড়ী সদর, Pangsha পাংশা
Rajshahi রাজশাহী: Boalia বোয়ালিয়া (Shaheb Bazar সাহেব বাজার), Rajpara রাজপাড়া (Laxmipur লক্ষ্মীপুর), Motihar মতিহার, Paba পবা, Bagha বাঘা
Rangamati রাঙ্গামাটি: Rangamati Sadar রাঙ্গামাটি সদর, Kaptai কাপ্তাই
Rangpur রংপুর: Rangpur Sadar রংপুর সদর (Jahaj Company জাহাজ কোম্পানি), Badarganj বদরগঞ্জ, Pirganj পীরগঞ্জ
Satkhira সাতক্ষীরা: Satkhira Sadar সাতক্ষীরা সদর, Kalaroa কলারোয়া
Shariatpur শরীয়তপুর: Shariatpur Sadar শরীয়তপুর সদর, Naria নড়িয়া
Sherpur শেরপুর: Sherpur Sadar শেরপুর সদর, Nalitabari নালিতাবাড়ী
Sirajganj সিরাজগঞ্জ: Sirajganj Sadar সিরাজগঞ্জ সদর, Shahjadpur শাহজাদপুর
Sunamganj সুনামগঞ্জ: Sunamganj Sadar সুনামগঞ্জ সদর, Chhatak ছাতক
Sylhet সিলেট: Sylhet Sadar সিলেট সদর (Zindabazar জিন্দাবাজার/Ambarkhana আম্বরখানা/Uposhohor উপশহর), Beanibazar বিয়ানীবাজার, Golapganj গোলাপগঞ্জ
Tangail টাঙ্গাইল: Tangail Sadar টাঙ্গাইল সদর, Mirzapur মির্জাপুর, Madhupur মধুপুর
Thakurgaon ঠাকুরগাঁও: Thakurgaon Sadar ঠাকুরগাঁও সদর, Ranisankail রাণীশংকৈল
`
