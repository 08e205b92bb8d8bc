using Zarn.GameCenter.Games;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Field;

/// <summary>The sounds of a watched game. They tell the kind of play, and whether the player's cards took part.</summary>
/// <param name="screen">The element that plays them.</param>
/// <param name="watched">An event that contains the game.</param>
/// <param name="music">The music, which rises with the tension.</param>
internal sealed class PlaySounds(Element screen, WatchedEvent watched, LiveMusic music)
{
    private bool _isClose, _getsClose;

    /// <summary>Adapts the music to the situation after a play.</summary>
    public void Follow(GameplaySchedule game, InfosLastPlay last)
    {
        bool wasClose = _isClose;
        _isClose = last.NextInfos.IsRedZone && watched.Now.Lineup?.GetPlayerInTeamCount(last.NextInfos.TeamNext, includeBench: false) > 0;
        _getsClose = _isClose && !wasClose;
        music.Tell(new RunningGame(game, last.PlayData).Quarter, watched.PointsToMedal, _isClose);
    }

    /// <summary>Plays the sound of a play. Call <see cref="Follow"/> before it.</summary>
    /// <param name="last">The play.</param>
    /// <param name="cards">How many of the player's cards are celebrated with it.</param>
    public void Hear(InfosLastPlay last, int cards = 0) => screen.PlaySfx(Of(last, cards, _getsClose));

    /// <summary>The sound of a play; null for ordinary plays.</summary>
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
