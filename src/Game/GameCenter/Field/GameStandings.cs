/*
 * Builds the standing that GameView hands to its score bug from the last play alone, with NextPlay
 * deciding which side has the ball.
 */
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.UI.Football;

namespace Zarn.GameCenter.Field;

/// <summary>Turns a play into the state of the game after it: score, clock and time-outs.</summary>
internal static class GameStandings
{
    private const int AllTimeouts = 3;

    public static GameStanding Of(EventPlayData last, TeamId home)
    {
        PlayData play = last.Play;
        NextPlayInfos next = NextPlay.After(last);
        bool isOver = play.PlayType == KtzPlayType.EndGame, isBreak = last.IsHalfTime();
        // The "or" joins two patterns, so a break rules out both. Before a kick-off neither side
        // is marked, although TeamNext then names the kicking team.
        TeamId ball = !isBreak && next.Type is NextZoneType.Normal or NextZoneType.ExtraPoint ? next.TeamNext : TeamId.None;
        return new GameStanding
        {
            Road = new SideStanding(play.AwayScore, Timeouts(play.AwayTimeouts), ball != TeamId.None && ball != home),
            Home = new SideStanding(play.HomeScore, Timeouts(play.HomeTimeouts), ball != TeamId.None && ball == home),
            Clock = isOver ? Texts.Game_Final : isBreak ? Texts.PlayByPlay_HalfTime : TextData.Literal(last.GetRemainingTime()),
            Quarter = isOver || isBreak ? default : GameTexts.Quarter(play.Quarter),
            IsOver = isOver,
        };

        // A finished game gives null, not 0. A play of type None gives 3, whatever count it
        // carries.
        int? Timeouts(int left) => isOver ? null : play.PlayType == KtzPlayType.None ? AllTimeouts : left;
    }
}
