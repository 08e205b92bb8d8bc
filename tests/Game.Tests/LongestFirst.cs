using Xunit.Abstractions;
using Zarn.Game.Tests.Accounts;
using Zarn.Game.Tests.Ftue;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Game.Tests.Results;
using Zarn.Game.Tests.Store;

[assembly: TestCollectionOrderer("Zarn.Game.Tests.LongestFirst", "Game.Tests")]

namespace Zarn.Game.Tests;

/// <summary>Begins with the test classes that take longest. If one of them came last, a process would be busy with it long after the others are done.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    private static readonly HashSet<string> _longest =
    [
        .. new[]
        {
            typeof(LessonTests), typeof(StartTests), typeof(RegistrationTests), typeof(AdvertTests), typeof(LeavingTests), typeof(AnswerTests), typeof(ClaimingTests),
            typeof(PurchaseTests), typeof(DeveloperMenuTests), typeof(CelebrationTests), typeof(WanderingTests), typeof(StrangeAnswersTests), typeof(AccountTests),
        }.Select(static type => $"Test collection for {type.FullName}"),
    ];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderByDescending(static collection => _longest.Contains(collection.DisplayName));
}
