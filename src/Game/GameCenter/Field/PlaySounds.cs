using Zarn.Events;
using Zarn.SportsData.Plays;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Field;

/// <summary>How a play sounds: what it was, and how many of the player's own athletes made it, can be told without looking.</summary>
internal static class PlaySounds
{
    /// <summary>Nothing for an ordinary play.</summary>
    /// <param name="last">The play.</param>
    /// <param name="lineup">The player's athletes.</param>
    /// <param name="getsClose">Whether one of them has come into the red zone with it.</param>
    public static string? Of(InfosLastPlay last, EventLineup? lineup, bool getsClose) => (last.BannerInfos?.Type, OwnAthletes(last, lineup)) switch
    {
        (BannerType.Touchdown, 0) => Sfx.Touchdown,
        (BannerType.Touchdown, 1) => Sfx.Touchdown1,
        (BannerType.Touchdown, _) => Sfx.Touchdown2,
        (BannerType.BigPlay, 0) => Sfx.BigPlay,
        (BannerType.BigPlay, 1) => Sfx.BigPlay1,
        (BannerType.BigPlay, _) => Sfx.BigPlay2,
        (BannerType.FieldGoal, _) => Sfx.FieldGoal,
        (BannerType.Kickoff, _) => Sfx.Kickoff,
        (BannerType.Interception, _) => Sfx.Interception,
        (BannerType.Fumble, _) => Sfx.Fumble,
        (BannerType.Penalty, _) => Sfx.Penalty,
        (BannerType.Timeout, _) => Sfx.Timeout,
        (BannerType.EndOfQuarter, _) => Sfx.Quarter,
        (BannerType.Halftime, _) => Sfx.Halftime,
        (BannerType.EndOfGame, _) => Sfx.GameOver,
        _ => getsClose ? Sfx.RedZone : IsFirstDown(last) ? Sfx.FirstDown : null,
    };

    private static int OwnAthletes(InfosLastPlay last, EventLineup? lineup) =>
        last.Athletes.Count(athlete => lineup?.ActiveSlots.Exists(slot => slot.CardValue?.ZarnId == athlete.AthleteId) == true);

    private static bool IsFirstDown(InfosLastPlay last) =>
        last.PlayData.Play.PlayType == KtzPlayType.PlayFromScrimmage && last.NextInfos is { Type: NextZoneType.Normal, NextDown: 1 } next && next.TeamNext == last.PlayData.Play.Team;
}
