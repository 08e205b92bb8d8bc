using Zarn.DevTools.Toolbox.Training;
using Zarn.EventScreens;
using Zarn.Ftue;
using Zarn.Ftue.Camp;
using Zarn.Game.Tests.UI;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Store;

namespace Zarn.Game.Tests.Ftue;

public sealed class TrainingCampPanelTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Lessons_are_listed_once_their_rewards_are_known()
    {
        EventWeekend weekend = new();
        weekend.Purse.OffersAnswer = Task.FromResult<OnlineAsyncResult>(ServiceError.CreateZarnError(FeatureCode.Catalog, FeatureStoreCode.FetchOffers));
        TrainingCampPanel camp = _player.Show(new TrainingCampPanel(weekend.Services, [new Drill(TutorialType.LineupBuilder, Texts.Camp_BuildALineUp, static _ => throw new NotSupportedException())]));
        Assert.True(_player.Sees(Texts.Nothing_NoAnswer));

        TaskCompletionSource<OnlineAsyncResult> answer = new();
        weekend.Purse.OffersAnswer = answer.Task;
        _player.Press(Texts.Button_TryAgain);
        _player.Wait(1);
        Assert.False(_player.Sees(Texts.Nothing_NoAnswer));
        Assert.Null(camp.Find<FtueEventPanel>());

        weekend.OfferLessons(done: 0);
        answer.SetResult(OnlineAsyncResult.Done);
        _player.Wait(0.1);
        Assert.NotNull(camp.Find<FtueEventPanel>());
        Assert.True(_player.Sees(TextData.Literal("200")));
    }

    [Fact]
    public void Rewards_of_the_lessons_are_offered_until_they_are_taken()
    {
        EventWeekend weekend = new();
        weekend.OfferLessons(done: 2);
        FTUERewardsManager rewards = weekend.Services.FirstRewards;
        Assert.Equal(
            [TutorialType.CardCollection, TutorialType.EventRegistration, TutorialType.BeatTheTarget, TutorialType.LinkAccount],
            Enum.GetValues<TutorialType>().Where(rewards.IsFtueRewardApplicableForTutorial));
        Assert.Equal((true, false), (LessonRewards.HasRewardForTutorial(TutorialType.LineupBuilder), LessonRewards.HasRewardForTutorial(TutorialType.KnowledgeCenter)));
        Assert.True(rewards.HasTrainingCampRewardApplicable());
        LessonOffers menu = new(weekend.Services, Drill.All, static _ => { });
        Assert.Equal(TutorialType.CardCollection, menu.AtUpcomingEvents()?.Subject);
        weekend.OfferLessons(done: 5);
        Assert.Null(menu.AtUpcomingEvents());
        Assert.Equal((false, true), (rewards.HasTrainingCampRewardApplicable(), rewards.HasFtueRewardApplicable()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_players_without_an_account_are_asked_to_link_one(bool isLinked)
    {
        Task<bool> lesson = new LinkAccountTutorial(new EventWeekend().Services, isLinked, static () => Task.FromResult(false)).StartTutorial();
        _player.Wait(1);
        Assert.Equal(!isLinked, _player.Sees(Texts.Account_KeepWhatYouWin));
        if (!isLinked)
            _player.Press(Texts.Button_Later);
        _player.Wait(1);
        Assert.True(lesson.IsCompletedSuccessfully);
    }
}
