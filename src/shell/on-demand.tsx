export * from '@/ui/overlay/on-demand'
