using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>An athlete of the chosen team walks into the light of its stadium.</summary>
public sealed class Entrance : ScenePicture
{
    private const float SceneHeight = 1320, EmblemAt = 80, EmblemSize = 340, Aside = 1000;

    private readonly TeamLook _team;
    private readonly string _number;
    private readonly Element _wait = new Box(Palette.Ink.Fade(0.6f)) { Place = Place.Fill(-Aside, 0, -Aside, SceneHeight - Ground.SunkAt), Active = false, Children = [Lamps.InRing()] };

    /// <summary>The scene is 1320 high in a narrow window.</summary>
    public Entrance(TeamLook team, string number) : base(SceneHeight, 1)
    {
        (_team, _number) = (team, number);
        Emblem = new Art(new EmblemDrawing(team.Emblem, team.HomeText), EmblemSize) { Place = Place.TopCentre(EmblemAt, EmblemSize) };
        Things.Children = [Emblem, _wait];
    }

    /// <summary>The team's emblem above the athlete. Its middle is 250 from the top.</summary>
    public Art Emblem { get; }

    /// <summary>Dims the picture while the player waits for something.</summary>
    public bool IsWaiting { set => _wait.Active = value; }

    /// <summary>In a wide window the whole height is visible, however narrow the picture is.</summary>
    private protected override float ScaleIn(Halves halves) => halves.AreTwo ? Stage.UsualCanvas.Y / Ground.SunkAt : 1;

    private protected override PictureGround Paint(SKSize size, Halves halves, float scale) => new Ground(size, halves, scale, _team, _number);

    private sealed record Ground(SKSize Size, Halves Halves, float Scale, TeamLook Team, string Number) : PictureGround(Size, Halves, Scale)
    {
        /// <summary>The height at which the athlete has faded into the dark.</summary>
        public const float SunkAt = 1240;

        private const float AthleteAt = 532, AthleteWidth = 720, MastFromEdge = 150;

        private static readonly AthleteLight _light = new(0.35f, 1, Color.White);
        private static readonly Floodlight _mast = Floodlight.Mast(new(70, 420), -38, columns: 5) with { BeamLength = 1100 };

        protected override void DrawScene(SKCanvas canvas)
        {
            Color color = Team.Home;
            // In a half that is hardly wider than high, the masts would stand outside.
            float edge = Halves.AreTwo ? Width / 2 + (MastFromEdge - Halves.PictureMiddle) / Scale : 0;
            Floodlight left = _mast with { At = new(Math.Max(_mast.At.X, edge), _mast.At.Y) };
            DrawNight(canvas, new Night(Size, 460, 860, color.Mix(Color.White, 0.18f), (0.4f, color), (0.75f, color.Mix(Palette.Ink, 0.55f)), color.Mix(Palette.Ink, 0.85f)), left);
            int saved = BeginThings(canvas);
            Bowl.Entrance.Draw(canvas, Width / 2, lit: 1);
            left.DrawLamps(canvas);
            left.Mirrored(Width).DrawLamps(canvas);
            new AthleteFigure(new Kit(Team), Number, _light).DrawAt(canvas, (Width - AthleteWidth) / 2, AthleteAt, AthleteWidth);
            canvas.RestoreToCount(saved);
            Sink(canvas, 1040, SunkAt);
        }
    }
}
