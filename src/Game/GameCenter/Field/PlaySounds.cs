using Zarn.SportsData.Plays;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Field;

/// <summary>How a play sounds: what it was, and whether it was a great one for the player, can be told without looking.</summary>
internal static class PlaySounds
{
    /// <summary>Nothing for an ordinary play.</summary>
    /// <param name="last">The play.</param>
    /// <param name="cards">How many of the player's cards it is celebrated with.</param>
    /// <param name="getsClose">Whether an athlete of the player has come into the red zone with it.</param>
    public static string? Of(InfosLastPlay last, int cards, bool getsClose) => (last.BannerInfos?.Type, cards) switch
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

    private static bool IsFirstDown(InfosLastPlay last) =>
        last.PlayData.Play.PlayType == KtzPlayType.PlayFromScrimmage && last.NextInfos is { Type: NextZoneType.Normal, NextDown: 1 } next && next.TeamNext == last.PlayData.Play.Team;
}
