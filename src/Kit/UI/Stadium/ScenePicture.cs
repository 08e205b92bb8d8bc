using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>
/// The picture of a scene with texts. In a narrow window it is above the texts. In a wide one it is larger, fills the other half, and fades into
/// the texts' dark ground. Its still part is drawn once; moving elements are in <see cref="Things"/>.
/// </summary>
public abstract class ScenePicture : Element
{
    private readonly Art _ground = new() { Place = Place.Fill() };
    private readonly float _height, _larger;

    /// <param name="height">The height in a narrow window.</param>
    /// <param name="larger">The scale in a wide window.</param>
    private protected ScenePicture(float height, float larger)
    {
        (_height, _larger) = (height, larger);
        Mask = Mask.Rectangle;
        Children = [_ground, Things];
        Add(new FitsWindow(columns => Stand(new Halves(columns.Window))));
    }

    /// <summary>The moving elements, in the units of a narrow window.</summary>
    protected Element Things { get; } = new();

    /// <summary>Makes the still part of the picture.</summary>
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

    /// <summary>The scale, relative to a narrow window.</summary>
    private protected virtual float ScaleIn(Halves halves) => halves.AreTwo ? _larger * halves.Room : 1;

    private void Paint()
    {
        Halves halves = new(Stage.Current.Canvas.X);
        if (Width > 0)
            _ground.Artwork = Paint(new SKSize(Width, Height), halves, ScaleIn(halves));
    }
}

/// <summary>The still part of a scene's picture.</summary>
/// <param name="Size">The size of the picture, in canvas units.</param>
/// <param name="Halves">The layout of the window.</param>
/// <param name="Scale">The scale, relative to a narrow window.</param>
internal abstract record PictureGround(SKSize Size, Halves Halves, float Scale) : Artwork
{
    /// <summary>The lamps of a picture that stands beside its texts.</summary>
    private static readonly Bowl _besideTexts = new(4, 97, 1300, 900, 72, 0.98f, 8.5f);

    /// <summary>The width of a scene in a narrow window.</summary>
    protected const float Width = 1080;

    public override SKSize Box => Size;

    public override void Draw(SKCanvas canvas)
    {
        DrawScene(canvas);
        if (Halves.AreTwo)
            Halves.FadeOut(canvas, Size.Height);
    }

    protected abstract void DrawScene(SKCanvas canvas);

    /// <summary>Draws a night with the beams of two floodlights, in the units of a narrow window.</summary>
    protected void DrawNight(SKCanvas canvas, Night night, Floodlight? left = null) => canvas.DrawSoftly(Size, soft =>
    {
        (night with { MiddleX = Halves.PictureMiddle, MiddleY = Scale * night.MiddleY, Radius = Scale * night.Radius }).Draw(soft);
        if (left is null)
            return;
        BeginThings(soft);
        left.DrawBeam(soft);
        left.Mirrored(Width).DrawBeam(soft);
    });

    /// <summary>Draws the lamps, all of them on.</summary>
    protected void DrawLamps(SKCanvas canvas, Bowl bowl)
    {
        int saved = canvas.Save();
        canvas.Translate(Halves.PictureMiddle, 0);
        canvas.Scale(Halves.Room);
        (Halves.AreTwo ? _besideTexts : bowl).Draw(canvas, middleX: 0, lit: 1);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Fades the picture into the dark, from one height to another.</summary>
    protected void Sink(SKCanvas canvas, float from, float to)
    {
        using SKShader ink = Shade.Down(Scale * from, Scale * to, (0, Sketch.Ink(0)), (1, Sketch.Ink(1)));
        // Covers a little more than the picture, whose last row of pixels would otherwise stay half as bright.
        canvas.Fill(new SKRect(0, Scale * from, Size.Width, Size.Height + 4), ink);
    }

    /// <summary>Switches the canvas to the units of a narrow window, until it is restored.</summary>
    protected int BeginThings(SKCanvas canvas)
    {
        int saved = canvas.Save();
        canvas.Translate(Halves.PictureMiddle - Scale * Width / 2, 0);
        canvas.Scale(Scale);
        return saved;
    }
}
