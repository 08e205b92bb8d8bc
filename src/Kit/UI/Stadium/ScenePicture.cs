using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>
/// The picture of a scene that also has something to read: above that in a narrow window, larger and in the half beside it in a wide one,
/// where it fades into the ink. What stands still in it is drawn once; what moves stands on <see cref="Things"/>.
/// </summary>
public abstract class ScenePicture : Element
{
    private readonly Art _ground = new() { Place = Place.Fill() };
    private readonly float _height, _larger;

    /// <param name="height">As it stands in a narrow window.</param>
    /// <param name="larger">How many times as large it is beside its texts.</param>
    private protected ScenePicture(float height, float larger)
    {
        (_height, _larger) = (height, larger);
        Mask = Mask.Rectangle;
        Children = [_ground, Things];
        Add(new FitsWindow(columns => Stand(new Halves(columns.Window))));
    }

    /// <summary>What moves, measured as in a narrow window, in whose middle it stands.</summary>
    protected Element Things { get; } = new();

    /// <summary>All that stands still.</summary>
    private protected abstract PictureGround Paint(SKSize size, Halves halves, float scale);

    protected override void OnResized()
    {
        base.OnResized();
        Paint();
    }

    private void Stand(Halves halves)
    {
        float scale = ScaleIn(halves);
        Place = halves.AreTwo ? new Place(default, new(0, 1), default, default, new(halves.PictureEnd, 0)) : Place.Top(height: _height);
        Things.Place = new Place(default, default, new(0.5f, 0), new(halves.PictureMiddle, 0), new(Stage.UsualCanvas.X, _height));
        Things.Scale = new(scale);
        foreach (Art art in Things.FindAll<Art>(withHidden: true))
            art.Detail = scale;
        Paint();
    }

    /// <summary>How large things are, against a narrow window.</summary>
    private protected virtual float ScaleIn(Halves halves) => halves.AreTwo ? _larger * halves.Room : 1;

    private void Paint()
    {
        Halves halves = new(Stage.Current.Canvas.X);
        if (Width > 0)
            _ground.Artwork = Paint(new SKSize(Width, Height), halves, ScaleIn(halves));
    }
}

/// <summary>What stands still in the picture of a scene.</summary>
/// <param name="Size">Of the picture, in canvas units.</param>
/// <param name="Halves">Of its window.</param>
/// <param name="Scale">How large things are, against a narrow window.</param>
internal abstract record PictureGround(SKSize Size, Halves Halves, float Scale) : Artwork
{
    /// <summary>Behind what stands beside its texts.</summary>
    private static readonly Bowl _besideTexts = new(4, 97, 1300, 900, 72, 0.98f, 8.5f);

    /// <summary>Of a scene in a narrow window.</summary>
    protected const float Width = 1080;

    public override SKSize Box => Size;

    public override void Draw(SKCanvas canvas)
    {
        DrawScene(canvas);
        if (Halves.AreTwo)
            Halves.FadeOut(canvas, Size.Height);
    }

    protected abstract void DrawScene(SKCanvas canvas);

    /// <summary>A night, and the beams of two floodlights in it. All of it is measured as in a narrow window.</summary>
    protected void DrawNight(SKCanvas canvas, Night night, Floodlight? left = null) => canvas.DrawSoftly(Size, soft =>
    {
        (night with { MiddleX = Halves.PictureMiddle, MiddleY = Scale * night.MiddleY, Radius = Scale * night.Radius }).Draw(soft);
        if (left is null)
            return;
        BeginThings(soft);
        left.DrawBeam(soft);
        left.Mirrored(Width).DrawBeam(soft);
    });

    /// <summary>The lamps round something, all of them on.</summary>
    protected void DrawLamps(SKCanvas canvas, Bowl bowl)
    {
        int saved = canvas.Save();
        canvas.Translate(Halves.PictureMiddle, 0);
        canvas.Scale(Halves.Room);
        (Halves.AreTwo ? _besideTexts : bowl).Draw(canvas, middleX: 0, lit: 1);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Lets the picture sink into the ink from one height to another.</summary>
    protected void Sink(SKCanvas canvas, float from, float to)
    {
        using SKShader ink = Shade.Down(Scale * from, Scale * to, (0, Sketch.Ink(0)), (1, Sketch.Ink(1)));
        // A picture may end within a pixel, which would then stay half as bright.
        canvas.Fill(new SKRect(0, Scale * from, Size.Width, Size.Height + 4), ink);
    }

    /// <summary>From here on things are drawn as they stand in a narrow window, until the canvas is restored.</summary>
    protected int BeginThings(SKCanvas canvas)
    {
        int saved = canvas.Save();
        canvas.Translate(Halves.PictureMiddle - Scale * Width / 2, 0);
        canvas.Scale(Scale);
        return saved;
    }
}
