/*
 * Shows the player's deck score and ranking for the event watched in the game center, and offers
 * buttons for a made-up score target and for the reconnecting screen. Without an open game center
 * page it prints a hint and stops. The sections are drawn one after the other, and each does its
 * work only while its header is open. The ranking comes from an asynchronous request, whose task
 * is kept in _position and looked at again on each draw.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The player's state in the watched event, and buttons for rare moments.</summary>
internal sealed class ImGuiGameCenter : ImGuiBaseDebugWindow
{
    private int _newFakeScore;
    /// <summary>
    /// The request is kept with the id of its event, so that an answer for a previously watched
    /// event is recognised and replaced.
    /// </summary>
    private (Guid EventId, Task<OnlineAsyncResult<ProfileLeaderBoardScore>> Answer)? _position;

    public override string GetDebugName() => "Game Center";

    protected override void ShowDebugUI()
    {
        if (LiveGame.Page is not { } page)
        {
            Gui.Text("You need to be in the game center to use this");
            return;
        }
        DisplayDeckScore(page.WatchedEvent);
        DisplayMyLeaderboardScore(page.WatchedEvent);
        FakeScoreTarget(page);
        GameCenterLoadingScreen(page);
    }

    private static void DisplayDeckScore(WatchedEvent watched)
    {
        if (!Gui.Header("Deck Score"))
            return;
        // A score that is already an EventDeckScoreData is printed as it is. Any other is cast to
        // DeckScoreHistory and wrapped in one, so that both print in the same form.
        if (watched.Score.Value is { } score)
            Gui.Text($"{score as EventDeckScoreData ?? new EventDeckScoreData((DeckScoreHistory)score)}");
        else
            Gui.Text("No deck score available!", Gui.Red);
    }

    private void DisplayMyLeaderboardScore(WatchedEvent watched)
    {
        if (!Gui.Header("My Leaderboard Score"))
        {
            // Closing the header drops the answer, so opening it again sends a new request.
            _position = null;
            return;
        }
        Gui.Text("Leaderboard");
        Gui.SameLine();
        // The button has to come first in the condition: after a true left side the right one is
        // skipped, and in the other order the button wouldn't be drawn in a frame that starts a
        // request. With no request yet, the id compared is null, which differs from the event's
        // and starts the first one.
        if (Gui.Button("Ask again") || _position?.EventId != watched.Event.Id)
            _position = (watched.Event.Id, watched.Services.Rankings.GetMyLeaderboardPosition(watched.Event.Id, CancellationToken.None));
        // Nothing waits here: an unfinished task just shows dots. Success is tested before Result
        // is read, because reading the Result of a failed task throws.
        if (_position is not { Answer: { IsCompleted: true } answer })
            Gui.Text("...");
        else if (answer is { IsCompletedSuccessfully: true, Result: { IsSuccess: true, Result: var own } })
            Gui.Text(Describe(own));
        else
            Gui.Text("No leaderboard score available!", Gui.Red);
    }

    private static string Describe(ProfileLeaderBoardScore own) => $"""
        EventId: {own.EventId}
        DeckId: {own.DeckId}
        PlayerId: {own.PlayerId}
        Score: {own.Score}
        Position: {own.Position}
        ProfileCount: {own.ProfileCount}
        Index: {own.Index}
        PlayerName: {own.PlayerName}
        PlayerAvatar: {own.PlayerAvatar}
        PlayerAvatarBackground: {own.PlayerAvatarBackground}
        """;

    private void FakeScoreTarget(GameCenterPage page)
    {
        if (!Gui.Header("Score Target"))
            return;
        Gui.Text("Fantasy points");
        Gui.Field("A", ref _newFakeScore, step: 5);
        Gui.Separator();
        using Scope indent = Gui.Indent();
        // OwnScore is found even when hidden. If the page has none, the click does nothing.
        if (Gui.Button("Update Score Target"))
            page.Find<OwnScore>(withHidden: true)?.SetupTargetScoreDisplay(_newFakeScore);
    }

    private static void GameCenterLoadingScreen(GameCenterPage page)
    {
        if (!Gui.Header("Banner reconnecting game center"))
            return;
        // Two buttons instead of a toggle, as the page's current state isn't read here.
        if (Gui.Button("Enable loading screen"))
            page.ReconnectLoadingScreen(true);
        if (Gui.Button("Disable loading screen"))
            page.ReconnectLoadingScreen(false);
    }
}
