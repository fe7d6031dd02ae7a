import type { CourierProvider } from '@/data/delivery/delivery-couriers'
import type { Guide } from './guide'
import { SERVICE_PAGES } from './service-pages'

/** How a service is told to report every move of a parcel by itself. */
export const COURIER_WEBHOOK_GUIDES: Record<CourierProvider, Guide> = {
  pathao: {
    label: 'Pathao',
    dashboardUrl: SERVICE_PAGES.pathao,
    summary: [
      'Once this is set up, Pathao tells you by itself when a parcel was picked up, delivered or sent back. Your orders follow without a phone call.',
      'এটি একবার সেট করলে পার্সেল পিকআপ, ডেলিভারি বা ফেরত হলে পাঠাও নিজেই জানিয়ে দেবে। ফোন না করেও অর্ডারের অবস্থা বদলে যাবে।',
    ],
    steps: [
      {
        title: ['Open the webhook settings', 'ওয়েবহুক সেটিংস খুলুন'],
        text: [
          'They stand on the developer page of the merchant dashboard.',
          'মার্চেন্ট ড্যাশবোর্ডের ডেভেলপার পেজে এটি পাবেন।',
        ],
        link: { label: ['Open Pathao', 'পাঠাও খুলুন'], url: SERVICE_PAGES.pathao },
      },
      {
        title: ['Paste the address', 'ঠিকানাটি পেস্ট করুন'],
        text: [
          'Copy the webhook URL from here into the field for the callback URL.',
          'এখান থেকে Webhook URL কপি করে কলব্যাক URL-এর ঘরে পেস্ট করুন।',
        ],
      },
      {
        title: ['Enter the secret', 'গোপন কোডটি দিন'],
        text: [
          'Copy the signing secret from here into the webhook secret. Pathao sends it back with every report, so that nobody else can pretend to be Pathao.',
          'এখান থেকে Signing secret কপি করে ওয়েবহুক সিক্রেটের ঘরে দিন। পাঠাও প্রতিটি খবরের সঙ্গে এটি ফেরত পাঠায়, তাই অন্য কেউ পাঠাও সেজে খবর দিতে পারে না।',
        ],
      },
      {
        title: ['Choose the events', 'কোন খবরগুলো চান, বেছে নিন'],
        text: ['Tick everything about pickup and delivery.', 'পিকআপ ও ডেলিভারির সবগুলোতে টিক দিন।'],
      },
      {
        title: ['Save', 'সেভ করুন'],
        text: [
          'Pathao tries the address at once. The answer comes by itself.',
          'পাঠাও সঙ্গে সঙ্গে ঠিকানাটি যাচাই করে। উত্তর নিজে থেকেই চলে যায়।',
        ],
      },
    ],
  },
  carrybee: {
    label: 'Carrybee',
    dashboardUrl: SERVICE_PAGES.carrybee,
    summary: [
      'Once this is set up, Carrybee reports every step of a parcel, and your orders follow.',
      'এটি একবার সেট করলে ক্যারিবি পার্সেলের প্রতিটি ধাপ জানিয়ে দেবে, আর অর্ডারের অবস্থাও বদলে যাবে।',
    ],
    steps: [
      {
        title: ['Open the webhook form', 'ওয়েবহুক ফর্ম খুলুন'],
        text: [
          'You find it in the developer portal, under webhook integration.',
          'ডেভেলপার পোর্টালে ওয়েবহুক ইন্টিগ্রেশনের ভেতরে এটি পাবেন।',
        ],
        link: { label: ['Open Carrybee', 'ক্যারিবি খুলুন'], url: SERVICE_PAGES.carrybee },
      },
      {
        title: ['Leave the sandbox off', 'স্যান্ডবক্স বন্ধ রাখুন'],
        text: [
          'It is only for trying things out. Real parcels are not reported there.',
          'এটি শুধু পরীক্ষার জন্য। আসল পার্সেলের খবর সেখানে আসে না।',
        ],
      },
      {
        title: ['Paste the address', 'ঠিকানাটি পেস্ট করুন'],
        text: ['Copy the webhook URL from here.', 'এখান থেকে Webhook URL কপি করে পেস্ট করুন।'],
      },
      {
        title: ['Enter the secret', 'গোপন কোডটি দিন'],
        text: [
          'Copy the signing secret from here into the webhook secret.',
          'এখান থেকে Signing secret কপি করে ওয়েবহুক সিক্রেটের ঘরে দিন।',
        ],
      },
      {
        title: ['Choose the events and add it', 'খবরগুলো বেছে নিয়ে যোগ করুন'],
        text: [
          'Carrybee checks the address at once. The answer comes by itself.',
          'ক্যারিবি সঙ্গে সঙ্গে ঠিকানাটি যাচাই করে। উত্তর নিজে থেকেই চলে যায়।',
        ],
      },
    ],
  },
  steadfast: {
    label: 'Steadfast',
    dashboardUrl: SERVICE_PAGES.steadfast,
    summary: [
      'Once this is set up, Steadfast tells you of every delivery and every move of a parcel by itself.',
      'এটি একবার সেট করলে স্টেডফাস্ট প্রতিটি ডেলিভারি ও পার্সেলের প্রতিটি নড়াচড়ার খবর নিজেই জানাবে।',
    ],
    steps: [
      {
        title: ['Open the webhook settings', 'ওয়েবহুক সেটিংস খুলুন'],
        text: ['Sign in and look for the webhook entry on the API page.', 'সাইন ইন করে API পেজে ওয়েবহুক লেখা জায়গাটি খুঁজুন।'],
        link: { label: ['Open the sign-in page', 'সাইন ইন পেজ খুলুন'], url: `${SERVICE_PAGES.steadfast}/login` },
      },
      {
        title: ['Set the callback URL', 'কলব্যাক URL দিন'],
        text: ['Copy the webhook URL from here.', 'এখান থেকে Webhook URL কপি করে পেস্ট করুন।'],
      },
      {
        title: ['Set the authorization header', 'Authorization হেডার দিন'],
        text: [
          'Type the word Bearer, a space, and then the signing secret from here.',
          'প্রথমে Bearer লিখুন, একটি ফাঁকা জায়গা দিন, তারপর এখান থেকে Signing secret পেস্ট করুন।',
        ],
      },
      {
        title: ['Save', 'সেভ করুন'],
        text: [
          'From now on Steadfast reports delivery states and tracking updates.',
          'এখন থেকে স্টেডফাস্ট ডেলিভারি ও ট্র্যাকিংয়ের খবর পাঠাবে।',
        ],
      },
    ],
  },
  redx: {
    label: 'RedX',
    dashboardUrl: SERVICE_PAGES.redx,
    summary: [
      'Once this is set up, RedX reports where your parcels are, and your orders follow.',
      'এটি একবার সেট করলে রেডএক্স জানাবে পার্সেল কোথায় আছে, আর অর্ডারের অবস্থাও বদলে যাবে।',
    ],
    steps: [
      {
        title: ['Open the API and webhook settings', 'API ও ওয়েবহুক সেটিংস খুলুন'],
        text: [
          'Sign in to the merchant panel and open them in the account menu.',
          'মার্চেন্ট প্যানেলে সাইন ইন করে অ্যাকাউন্ট মেনু থেকে খুলুন।',
        ],
        link: { label: ['Open the sign-in page', 'সাইন ইন পেজ খুলুন'], url: `${SERVICE_PAGES.redx}/login` },
      },
      {
        title: ['Set the callback URL with the secret', 'গোপন কোডসহ কলব্যাক URL দিন'],
        text: [
          'Paste the webhook URL from here, then type ?token= behind it, and then paste the signing secret, all without a space.',
          'এখান থেকে Webhook URL পেস্ট করুন, তার পেছনে ?token= লিখুন, তারপর Signing secret পেস্ট করুন। মাঝে কোনো ফাঁকা জায়গা রাখবেন না।',
        ],
      },
      {
        title: ['Save', 'সেভ করুন'],
        text: ['From now on RedX reports by itself.', 'এখন থেকে রেডএক্স নিজেই খবর পাঠাবে।'],
      },
    ],
  },
}
