/*
 * Keeps one panel per live game and refreshes it in place: the constructor fixes the teams and the
 * schedule, and each call of Show brings the latest state. The owner finds a panel again by the
 * key of its Game.
 */
using SkiaSharp;
using Zarn.GameCenter.Field;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;

namespace Zarn.GameCenter.Games;

/// <summary>A live game in a list: its score and its next play.</summary>
internal sealed class RunningGamePanel : ButtonBase
{
    private const float BugHeight = 136, FootHeight = 80, Side = 28, Gap = 16;

    private readonly ScoreBug _bug;
    private readonly LocalizedText _next = new(TextStyle.Label);
    private readonly LocalizedText _spot = new(TextStyle.Small, Palette.TextDiamond3) { Grow = 1 };
    private readonly Tag _redZone = new(Texts.Game_RedZone, TagKind.Alarm);

    public RunningGamePanel(GameplaySchedule game, TeamLook road, TeamLook home)
    {
        Game = game;
        _bug = new ScoreBug(road, home);
        // The foot row starts where the score ends, at 136, so the panel is 136 + 80 = 216 high.
        Place = Place.Top(height: BugHeight + FootHeight);
        Mask = Mask.Rounded(Panel.Radius);
        Children = [_bug, new Row { Place = Place.Top(BugHeight, FootHeight, Side), Gap = Gap, Children = [_next, _spot, _redZone] }];
    }

    public GameplaySchedule Game { get; }

    protected override bool IsPicture => true;

    public void Show(RunningGame game)
    {
        NextPlayInfos next = game.Next;
        _bug.Show(GameStandings.Of(game.LastPlay, Game.HomeTeam));
        // Without a next play the title gives way to the action of the last play, and the details
        // are cleared so that those of an earlier call don't stay.
        bool hasNext = next.Type != NextZoneType.NotAvailable;
        _next.TextData = hasNext ? next.Title : PlaySentences.Of(game.LastPlay).Action;
        _spot.TextData = hasNext ? next.Details : default;
        _redZone.Active = next.IsRedZone;
    }

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));
}
