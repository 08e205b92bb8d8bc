/*
 * Plays a match on the lesson's own data and turns the final score into a medal, another try or no
 * result. The constructor makes the data and the event together; Run then has WatchMatch send the
 * plays one by one, and reads the total score only after the last of them. A score that reaches a
 * target ends the lesson with a result, and any other score leads to the question whether to play
 * again.
 */
using Zarn.Events;
using Zarn.EventScreens.Details;
using Zarn.Ftue.Claims;
using Zarn.Ftue.Scripted;
using Zarn.GameCenter;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Currencies;
using Zarn.UI.Lessons;

namespace Zarn.Ftue.Tutorials;

/// <summary>The lesson in which the player plays the last quarter of a game on his own.</summary>
internal sealed class BeatTheTargetTutorial : TrainingCampTutorial
{
    private const int Adrenaline = 30;

    private static readonly TimeSpan _untilSplash = TimeSpan.FromSeconds(3);

    private readonly FakeDataProvider _data;
    private readonly ZarnEvent _match;

    public BeatTheTargetTutorial(LessonPlace place) : base("Beat The Target", place, TeamsDatas.GetTeamDataById(TeamId.PHI)?.Look)
    {
        (_data, _match) = FakeDataProvider.OfMatch(place);
        _data.Store.Give(new PlayerCurrencies { AdrenalineQuantity = Adrenaline }, []);
    }

    public override TextData LeavingDescription => Texts.Drill_Target_Quit_Description;

    protected override async Task<DrillResult?> Run()
    {
        SetStep("Beat The Target Startup Panel");
        await Guide.Explain(new Saying(Texts.Drill_Target_Description) { Title = Texts.Drill_Target_Title, Action = Texts.Drill_Target_Action });

        GameCenterPage page = new(_match, _data.GameCenter) { EndsWithResult = false };
        try
        {
            await WatchMatch(page);
        }
        catch (OperationCanceledException)
        {
            // Only leaving during the match reports this step. The exception must go on:
            // StartTutorial then stops the tracking as Exit, and Run doesn't go on to judge an
            // unfinished match.
            SetStep("Exit Event");
            throw;
        }
        GameplaySchedule game = _match.GetLiveSchedule()!;
        MatchSplash splash = new(game, _data.Match.GetLastPlayForGame(game.GameKey)!.Play);
        // If the player has another page open, the match is covered, and so would be a splash over it.
        await (page.ActiveInTree ? Pages.OpenOver(page, splash) : Pages.Open(splash)).WaitAsync(Left);

        SetStep("Result Screen");
        float points = _data.Match.TotalScore;
        if (ScoreTargetHelper.GetCurrentScoreTarget(_match.TargetThresholds, points) is { } medal)
            return new DrillResult(Texts.Drill_Target_Reward) { Target = medal, Points = points, PrizePool = () => new PrizePoolPage(_match, _data.EventScreens) };

        SetStep("Replay Event Screen");
        Guide.IsPlayersTurn = true;
        bool playsAgain = await Pages.Open(new FtueReplayEventScreen(points, Place.WayOn)).WaitAsync(Left);
        Guide.IsPlayersTurn = false;
        SetStep(playsAgain ? "Replay Event" : "Quit Event");
        Pages.TakeAway();
        // The new try makes its own data and event, and its result becomes the result of this one.
        // Null means that the player chose to stop.
        return playsAgain ? await TryAgain(new BeatTheTargetTutorial(Place)) : null;
    }

    private async Task WatchMatch(GameCenterPage page)
    {
        SetStep("Game Center");
        // The first play only sets the score and the clock, so that the field has something to show.
        _data.Match.SendNextPlay();
        Guide.IsPlayersTurn = true;
        // Not awaited, because the loop below has to send plays while the page is open.
        Forget(Pages.Open(page));
        while (!_data.Match.IsOver)
        {
            await Pause(TimeSpan.FromSeconds(FtueGameConfiguration.TimeBetweenPlay));
            // Comes after the pause and right before sending, so the wait applies to the moment at
            // which the play goes out.
            await UntilWatched();
            _data.Match.SendNextPlay();
        }
        Guide.IsPlayersTurn = false;

        SetStep("Event Splash Screen");
        await Pause(_untilSplash);
    }
}
