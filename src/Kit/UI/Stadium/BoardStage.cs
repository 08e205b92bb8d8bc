/*
 * Builds a scene from two layers: a live LampBoard held as a child element, and a painted ground
 * with the night, lamps and posts behind it. Paint supplies a Ground for the given size, halves
 * and scale, whose DrawScene paints from back to front. Board and posts share the scene's
 * measures, so their constants must be changed together.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The stadium's scoreboard on two posts, at night.</summary>
public sealed class BoardStage : ScenePicture
{
    private const float SceneHeight = 1240, Larger = 1.3f, BoardAt = 176, BoardWidth = 1000, PostsAt = 824;

    /// <summary>The board shows this number at first.</summary>
    public BoardStage(int number) : base(SceneHeight, Larger)
    {
        // The height is what remains below the board's top, 1240 - 176 = 1064, so its area ends at
        // the scene's lower edge.
        Board = new LampBoard(number) { Place = Place.TopCentre(BoardAt, BoardWidth, SceneHeight - BoardAt) };
        Things.Children = [Board];
    }

    public LampBoard Board { get; }

    private protected override PictureGround Paint(SKSize size, Halves halves, float scale) => new Ground(size, halves, scale);

    private sealed record Ground(SKSize Size, Halves Halves, float Scale) : PictureGround(Size, Halves, Scale)
    {
        private const float LightRadius = 600, PostWidth = 40, EdgeWidth = 10;

        private static readonly Color _post = Color.Rgb(0x28344D), _edge = Color.Rgb(0x62708D), _light = Color.Rgb(0xFFDF8E);

        protected override void DrawScene(SKCanvas canvas)
        {
            DrawNight(canvas, Night.Blue(Size, 620, 820));
            DrawLamps(canvas, Bowl.Board);
            int saved = BeginThings(canvas);
            // Dividing by the scale turns the full height into scene units, so the posts reach the
            // bottom at any scale.
            DrawPosts(canvas, Size.Height / Scale);
            canvas.RestoreToCount(saved);
            if (!Halves.AreTwo)
                Sink(canvas, 930, SceneHeight);
        }

        /// <summary>Draws the posts, in the light of the board.</summary>
        private static void DrawPosts(SKCanvas canvas, float foot)
        {
            using SKShader light = Shade.Round(new SKPoint(Width / 2, PostsAt), LightRadius, (0, _light.Fade(0.12f)), (1, _light.Fade(0)));
            // Only the lower half of the circle is filled, beginning where the posts do; the light
            // has faded to nothing at its radius.
            canvas.Fill(new SKRect(Width / 2 - LightRadius, PostsAt, Width / 2 + LightRadius, PostsAt + LightRadius), light);
            foreach (float x in (ReadOnlySpan<float>)[210, 830])
            {
                canvas.DrawRect(x, PostsAt, PostWidth, foot - PostsAt, Brush.Fill(_post));
                canvas.DrawRect(x, PostsAt, EdgeWidth, foot - PostsAt, Brush.Fill(_edge));
            }
        }
    }
}
