/*
 * Show is called with each new state of the game: it writes the scores, chooses the text for the
 * state, shows the drive strip while the team attacks, and then passes the game to Announce.
 * Announce compares it with what the previous call left in the fields and, on a touchdown or on
 * entering the red zone, has Pass slide a band over the line; Leave takes it away again.
 * OnDisabled forgets the comparison, so a line that reappears doesn't announce old news.
 */
using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.EventScreens;
using Zarn.GameCenter.Field;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Lineup;

/// <summary>A line below an athlete with his own game, for events with several games: the score, and how far his team has come.</summary>
internal sealed class AthleteGameLine : Element
{
    private const float LineHeight = 88, TextsAt = 152, ContentHeight = 64, ScoreGap = 16, DownGap = 20;
    private const float BandLasts = 2;

    private readonly LocalizedText _road = new(_scoreStyle), _home = new(_scoreStyle);
    private readonly LocalizedText _state = new(TextStyle.Small, Palette.TextDiamond3) { Grow = 1, Align = Align.End };
    private readonly DriveStrip _strip = new();
    private readonly Row _line;
    /// <summary>
    /// The mask clips the bands, so they stay unseen while they wait or leave beyond the edge.
    /// </summary>
    private readonly Element _bands = new() { Place = Place.Top(height: ContentHeight), Mask = Mask.Rectangle };
    private uint? _lastPlay;
    private bool _wasInRedZone, _isKnown;

    private static readonly TextStyle _scoreStyle = TextStyle.Number with { Size = 38 };

    public AthleteGameLine()
    {
        _line = new Row
        {
            Place = new Place(new(0, 0), new(1, 0), new(0, 0), new(TextsAt, 0), new(-TextsAt - ListRow.SideMargin, ContentHeight)),
            Gap = DownGap,
            Children = [new Row { Gap = ScoreGap, Children = [_road, _home] }, _state, _strip],
        };
        Height = LineHeight;
        Children = [_line, _bands];
    }

    /// <summary>
    /// A band may be halfway through its pass, so it is removed and the line made visible again.
    /// With _isKnown false, the next Show only takes note of the state.
    /// </summary>
    protected override void OnDisabled()
    {
        (_bands.Children, _line.Opacity, _isKnown) = (null, 1, false);
        base.OnDisabled();
    }

    /// <summary>Shows the state of his game, and announces important moments.</summary>
    public void Show(AthleteGame game, TeamId team)
    {
        GameplaySchedule schedule = game.Schedule;
        Write(_road, schedule.AwayTeam, game.LastPlay.AwayScore, team);
        Write(_home, schedule.HomeTeam, game.LastPlay.HomeScore, team);
        // HasBall is also true before an extra point or when the team is about to receive a
        // kick-off; the check for Normal keeps the strip to ordinary downs.
        bool isAttacking = !game.IsOver && game.HasBall && game.Next.Type == NextZoneType.Normal;
        _strip.Active = isAttacking;
        // The first match wins, so the end of the game is tested before the missing next play,
        // which would otherwise show the text of a pause.
        _state.TextData = schedule.Status == ScheduleStatus.Upcoming ? schedule.KickoffText()
            : game.IsOver ? Texts.Game_GameOver
            : game.Next.Type == NextZoneType.NotAvailable ? game.Pause
            : game.HasBall ? game.Next.Title
            : Texts.Game_DefenseOnTheField;
        // The strip takes the distance covered as a share of 100 yards: with 25 yards to go it
        // gets 0.75. The kit is the opponent's, who is on the road exactly when the athlete's team
        // isn't the away team.
        if (isAttacking && TeamsDatas.GetTeamDataById(schedule.GetOpposingTeam(team))?.Look is { } defender)
            _strip.Show(1 - game.Next.YardsToEndZone / 100f, new Kit(defender, OnTheRoad: schedule.AwayTeam != team));
        Announce(game);
    }

    private static void Write(LocalizedText text, TeamId side, int score, TeamId own)
    {
        text.TextData = TextData.Literal($"{side} {score}");
        text.Color = side == own ? Palette.TextDiamond1 : Palette.TextDiamond3;
    }

    private void Announce(AthleteGame game)
    {
        // Both comparisons must come before the next line overwrites the fields. If the first Show
        // brings play 40, it is only stored; play 41 is then news, and a repeated Show with 41 is
        // not. A call without plays leaves the state unknown, so the first plays to arrive aren't
        // announced either.
        bool isNews = _isKnown && game.LastPlayId != _lastPlay, entersRedZone = game.IsInRedZone && !_wasInRedZone;
        (_lastPlay, _wasInRedZone, _isKnown) = (game.LastPlayId, game.IsInRedZone, game.Plays.Count > 0);
        // The fields are already updated here, so a play that came while the line was inactive
        // isn't announced later.
        if (!isNews || !ActiveInTree)
            return;
        // One play gives at most one band, and a touchdown takes precedence.
        if (game.HasScoredTouchdown)
            Pass(new Band(Texts.PlayByPlay_Touchdown, MaterialIconKind.HumanHandsup, Palette.Chalk, Palette.Ink), Sfx.Touchdown);
        else if (entersRedZone)
            Pass(new Band(Texts.Game_RedZone, MaterialIconKind.AlarmLight, Palette.NegativeFill, Palette.OnNegative), Sfx.RedZone);
    }

    /// <summary>Slides a band in from the left over the line, and back after two seconds.</summary>
    private void Pass(Band band, string sound)
    {
        this.PlaySfx(sound);
        _bands.Children = [band];
        // Lays out the new band before it is moved, so that it has its size when it starts one
        // width to the left.
        Stage.Current.LayOut();
        band.MoveTo(0, 0, Motions.Panel).From(new(-Width, 0)).Then(() =>
        {
            // Hidden only once the band has arrived and covers it; Leave shows it again before the
            // band slides off.
            _line.Opacity = 0;
            After(TimeSpan.FromSeconds(BandLasts), () => Leave(band));
        });
    }

    private void Leave(Band band)
    {
        _line.Opacity = 1;
        // A later Pass or OnDisabled may have removed this band while its two seconds ran.
        if (band.Exists)
            band.MoveTo(-Width, 0, Motions.Panel.Leaving).Then(band.Destroy);
    }

    private sealed class Band : Box
    {
        private const float IconAt = 64, IconSize = 40;

        public Band(TextData text, MaterialIconKind icon, ColorSetting ground, ColorSetting ink) : base(ground)
        {
            Place = Place.Fill();
            Children =
            [
                new Icon(icon, ink) { Place = Place.Left(IconAt, IconSize, IconSize) },
                new LocalizedText(text, TextStyle.Number, ink) { Place = Place.Fill(TextsAt, 0, ListRow.SideMargin, 0) },
            ];
        }
    }
}
