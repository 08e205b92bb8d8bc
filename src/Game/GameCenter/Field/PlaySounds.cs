using Zarn.GameCenter.Games;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Field;

/// <summary>How a watched game sounds: what a play was, and whether it was a great one for the player, can be told without looking.</summary>
/// <param name="screen">Where it is watched.</param>
/// <param name="watched">An event with this game.</param>
/// <param name="music">What rises with what is at stake.</param>
internal sealed class PlaySounds(Element screen, WatchedEvent watched, LiveMusic music)
{
    private bool _isClose, _getsClose;

    /// <summary>Lets the music go with what is at stake after a play.</summary>
    public void Follow(GameplaySchedule game, InfosLastPlay last)
    {
        bool wasClose = _isClose;
        _isClose = last.NextInfos.IsRedZone && watched.Now.Lineup?.GetPlayerInTeamCount(last.NextInfos.TeamNext, includeBench: false) > 0;
        _getsClose = _isClose && !wasClose;
        music.Tell(new RunningGame(game, last.PlayData).Quarter, watched.PointsToMedal, _isClose);
    }

    /// <summary>Lets one hear what has come of the play that the music has gone with last.</summary>
    /// <param name="last">The play.</param>
    /// <param name="cards">How many of the player's cards it is celebrated with.</param>
    public void Hear(InfosLastPlay last, int cards = 0) => screen.PlaySfx(Of(last, cards, _getsClose));

    /// <summary>Nothing for an ordinary play.</summary>
    private static string? Of(InfosLastPlay last, int cards, bool getsClose) => (last.BannerInfos?.Type, cards) switch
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
