using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The night behind the stadium's board of lamps, which stands on two posts.</summary>
public sealed class BoardStage : Element
{
    private const float BoardAt = 176, BoardWidth = 1000, PostsAt = 824, FadeAt = 930;

    private static readonly SKSize _scene = new(1080, 1240);

    /// <summary>It shows a number, and can change to another.</summary>
    public BoardStage(int number)
    {
        Board = new LampBoard(number) { Place = Place.TopCentre(BoardAt, BoardWidth, _scene.Height - BoardAt) };
        Place = Place.Top(height: _scene.Height);
        Mask = Mask.Rectangle;
        Children =
        [
            new Sky(static size => Night.Blue(size, 620, 820)),
            new BowlLamps(Bowl.Board) { Fill = 1 },
            new Art(new BoardPosts(), _scene.Width) { Place = Place.TopCentre(PostsAt, _scene.Width) },
            Board,
            new SceneFoot(Palette.Ink, _scene.Height - FadeAt),
        ];
    }

    public LampBoard Board { get; }
}

/// <summary>What the board stands on, in the light that falls from it.</summary>
internal sealed record BoardPosts : Artwork
{
    private const float PostWidth = 40, EdgeWidth = 10;

    private static readonly Color _post = Color.Rgb(0x28344D), _edge = Color.Rgb(0x62708D), _light = Color.Rgb(0xFFDF8E);

    public override SKSize Box => new(1080, 416);

    public override void Draw(SKCanvas canvas)
    {
        using SKShader light = Shade.Round(new SKPoint(Box.Width / 2, 0), 600, (0, _light.Fade(0.12f)), (1, _light.Fade(0)));
        canvas.Fill(new SKRect(0, 0, Box.Width, Box.Height), light);
        foreach (float x in (ReadOnlySpan<float>)[210, 830])
        {
            canvas.DrawRect(x, 0, PostWidth, Box.Height, Brush.Fill(_post));
            canvas.DrawRect(x, 0, EdgeWidth, Box.Height, Brush.Fill(_edge));
        }
    }
}
