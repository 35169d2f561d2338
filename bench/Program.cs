using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Honeymoor.Bench.Game;

if (args is ["night", .. var hours]) return await NightRun.Play(hours);
if (args is ["start", .. var starts]) return await StartRun.Play(starts);
if (args is ["fight"]) return await FightRun.Play();
if (args is ["screens"]) return await ScreensRun.Play();
if (args is ["newcomer", .. var minutes]) return await NewcomerRun.Play(minutes);

// The runner's own project could not see what this one references, so the benchmarks stay in this process.
var config = DefaultConfig.Instance.AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance));
BenchmarkSwitcher.FromAssembly(System.Reflection.Assembly.GetExecutingAssembly()).Run(args, config);
return 0;
