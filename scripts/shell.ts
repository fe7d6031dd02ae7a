import { spawnSync } from 'node:child_process'

/** Runs a command with its output on screen, and answers whether it succeeded. */
export const run = (command: string, args: string[] = []) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' }).status === 0

/** The same for a program that a package brought along. */
export const runTool = (tool: string, ...args: string[]) => run('npx', ['--no-install', tool, ...args])
