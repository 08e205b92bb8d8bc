/*
 * Builds a result page for the watched event in which just the deck score is made up; score
 * history, position and final score still come from the real standings. It then swaps the page's
 * foot buttons and opens the page over the game centre. Without a live schedule it does nothing.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.GameCenter;
using Zarn.GameCenter.Result;
using Zarn.Online;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Toolbox.Mocks;

/// <summary>Shows the result screen of the watched game with made-up points.</summary>
internal static class MockResultScreen
{
    /// <summary>Opens the screen over the game centre, as at the end of a game. From there the player can only go back.</summary>
    public static void SetMockResultScreenInfos(GameCenterPage gameCenter, DeckScore score)
    {
        WatchedEvent real = gameCenter.WatchedEvent;
        if (real.Event.GetLiveSchedule() is not { } game)
            return;
        EventScreenServices events = real.Services.Events;
        // The with expressions make copies, so the watched event itself keeps its real standings.
        WatchedEvent mock = new(real.Event, real.Services with { Events = events with { Standings = new MadeUp(score, events.Standings) } });
        // The splash uses the last play in the list, or an empty one when the list has none.
        ResultPage result = new(mock, ResultPage.MakeSplash(game, real.Services.Plays.GetAllGamePlay(game.GameKey) is [.., { Play: var last }] ? last : new PlayData()));
        // Single throws unless the page has exactly one such element, hidden ones included.
        FootButtons foot = result.FindAll<FootButtons>(withHidden: true).Single();
        foot.Active = false;
        // The number of children before the old buttons is their index, so the new ones take their
        // place in the order.
        result.Children.Insert(result.Children.TakeWhile(child => child != foot).Count(), new FootButtons(
            new Button(Texts.Result_Summary, ButtonKind.Secondary, ButtonSize.Main) { Interactable = false },
            new Button(Texts.Button_ToTheEvents, ButtonKind.Primary, ButtonSize.Main) { Press = result.Close }));
        Background.Observe(Pages.OpenOver(gameCenter, result));
    }

    private sealed class MadeUp(DeckScore score, IEventStandings real) : IEventStandings
    {
        /// <summary>
        /// Ignores the event: whichever one is asked for, the score is the same.
        /// </summary>
        public ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => new Live<DeckScore?>(score);

        public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken) => real.FetchDeckScore(zarnEvent, cancellationToken);

        public ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent) => real.FollowPosition(zarnEvent);

        public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) => real.GetFinalScore(game, cancellationToken);
    }
}
