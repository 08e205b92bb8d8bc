/*
 * Draws one event by passing it, with the world, to the sections for its definition, line-ups,
 * scores and leaderboard, and lists its schedules and claims itself. The sections keep the answers
 * to their requests, so the same instance has to be used from draw to draw for those answers to
 * stay visible. The two id fields come from the caller, and their text doesn't depend on this
 * object's lifetime.
 */
using Zarn.App;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Online.Events;

/// <summary>An event: its definition, line-ups, points and ranking.</summary>
internal sealed class EventSection(ProfileIdsField lineupOwners, ProfileIdsField scoreOwners)
{
    private readonly EventLineupSection _lineups = new(lineupOwners);
    private readonly EventScoreSection _scores = new(scoreOwners);
    private readonly EventLeaderboardSection _leaderboard = new();
    private readonly Answer<GameStatusList> _askedGame = new();

    public void Show(GameplayUniverse world, ZarnEvent zarnEvent)
    {
        Gui.Text($"Event Id: {zarnEvent.Id}");
        if (Gui.Button("Copy ID To Clipboard"))
            Gui.Copy($"{zarnEvent.Id}");
        Gui.Text($"Event Mode: {zarnEvent.Mode}");
        EventInfos.Show(zarnEvent);
        _lineups.Show(world, zarnEvent);
        IReadOnlyList<GameplaySchedule> games = zarnEvent.ScheduleList;
        // The id after ### leaves out the count, so the header stays open when "Schedules (3)"
        // becomes "Schedules (4)".
        if (Gui.Header($"Schedules ({games.Count})###schedules"))
            using (Gui.Indent())
                foreach (GameplaySchedule game in games)
                    ImGuiSchedules.ShowGameplaySchedule(world.Sports.Season, game, _askedGame);
        // Collected before the header is drawn, because its label needs the count.
        PlayerClaim[] claims = [.. PlayerClaimList.ByEvent(world.Events.Claims.PlayerClaims.Value, zarnEvent.Id)];
        if (Gui.Header($"Claims ({claims.Length})###claims"))
            using (Gui.Indent())
                foreach (PlayerClaim claim in claims)
                    Gui.Text($"Claim: {claim.ClaimId}");
        if (Gui.Header("DeckScore"))
            _scores.Show(world, zarnEvent);
        if (Gui.Header("Leaderboard"))
            using (Gui.Indent())
                _leaderboard.Show(world, zarnEvent);
    }
}
