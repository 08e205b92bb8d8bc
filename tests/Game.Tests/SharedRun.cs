using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

// The client keeps its services in statics, so its tests can't run side by side in one process. Several processes share them instead.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Zarn.Game.Tests.SharedRun", "Game.Tests")]

namespace Zarn.Game.Tests;

/// <summary>
/// Lets several processes share one test run: each takes the next test class that no other has taken. The variable ZARN_SHARED_RUN names their
/// common folder. Without it a process runs all its tests itself.
/// </summary>
public sealed class SharedRun(IMessageSink messages) : XunitTestFramework(messages)
{
    private static readonly string? _folder = Environment.GetEnvironmentVariable("ZARN_SHARED_RUN");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assemblyName) =>
        _folder is null ? base.CreateExecutor(assemblyName) : new Executor(assemblyName, SourceInformationProvider, DiagnosticMessageSink);

    /// <summary>Takes a test class by creating its file, which only one process can do.</summary>
    private static bool Take(string testClass)
    {
        try
        {
            File.Open(Path.Combine(_folder!, testClass), FileMode.CreateNew).Dispose();
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    private sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages) : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> testCases, IMessageSink executionMessageSink, ITestFrameworkExecutionOptions executionOptions)
        {
            using Runner runner = new(TestAssembly, testCases, DiagnosticMessageSink, executionMessageSink, executionOptions);
            await runner.RunAsync();
        }
    }

    private sealed class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageSink results, ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, cases, messages, results, options)
    {
        protected override Task<RunSummary> RunTestCollectionAsync(
            IMessageBus messageBus, ITestCollection testCollection, IEnumerable<IXunitTestCase> testCases, CancellationTokenSource cancellationTokenSource) =>
            Take(testCases.First().TestMethod.TestClass.Class.Name)
                ? base.RunTestCollectionAsync(messageBus, testCollection, testCases, cancellationTokenSource)
                : Task.FromResult(new RunSummary());
    }
}
