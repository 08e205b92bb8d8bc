using System.Numerics;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>Shows a drawing, sharp at any size.</summary>
public class Art : Element
{
    private static readonly SKSamplingOptions _exact = new(SKFilterMode.Nearest);
    private static readonly SKSamplingOptions _smooth = new(SKFilterMode.Linear);

    /// <summary>For images that are drawn much smaller than they were made. Without a graphics card it takes many times as long.</summary>
    private static readonly SKSamplingOptions _shrunk = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private const float LeastSmooth = 0.6f;

    private ArtworkImage? _image;
    private int _pixels;

    public Art() { }

    public Art(Artwork artwork, float width)
    {
        Place = Place.At(0, 0, width);
        Artwork = artwork;
    }

    /// <summary>The drawing; null for none.</summary>
    public Artwork? Artwork
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            bool sameShape = field?.Box == value?.Box;
            field = value;
            _image = null;
            if (sameShape)
                Redraw();
            else
                InvalidateLayout();
            Expect();
        }
    }

    /// <summary>The drawing's opacity, from 0 to 1. Cheaper than <see cref="Element.Opacity"/>, which includes the children.</summary>
    public float Strength { get; set => Redraw(ref field, value); } = 1;

    /// <summary>
    /// The pixels of the image for each pixel on the screen, from side to side. Less than one is enough for blurred things, which are then made
    /// sooner; things inside an enlarged element need more.
    /// </summary>
    public float Detail { get; set => Redraw(ref field, value); } = 1;

    /// <summary>Whether the drawing may appear a little later, when another thread has made it. Otherwise the whole frame waits for it.</summary>
    public bool ComesWhenReady { get; set; }

    /// <summary>Whether the image is made already.</summary>
    internal bool IsReady => FindImage() is { IsReady: true };

    protected override Vector2 MeasureContent(float width) => Artwork is { } artwork ? new(width, width * artwork.Box.Height / artwork.Box.Width) : Vector2.Zero;

    protected override void OnResized()
    {
        base.OnResized();
        Expect();
    }

    protected override void Draw(SKCanvas canvas) => Draw(canvas, isSoft: false);

    /// <summary>Whether it may be drawn at whole pixels. Things that move slowly may not, as they would move in steps.</summary>
    private protected virtual bool StandsStill => true;

    /// <summary>Draws the image of the drawing.</summary>
    /// <param name="canvas">The canvas to draw on.</param>
    /// <param name="isSoft">Whether the image has no sharp edges, so that it can be turned without smoothing, which is slow.</param>
    /// <param name="veil">The paint to draw with; null for <see cref="Strength"/> alone.</param>
    private protected void Draw(SKCanvas canvas, bool isSoft, SKPaint? veil = null)
    {
        if (Strength <= 0 || FindImage() is not { } image)
            return;
        ArtworkCache.Use(image);
        float scale = _pixels / Width, margin = image.Margin / scale;
        // Lists also draw rows that are about to come into view. They start the image, but needn't draw it.
        if (canvas.QuickReject(new SKRect(-margin, -margin, Width + margin, Height + margin)))
            return;
        // Get the image before the brush, because making the image uses the same brush.
        if ((ComesWhenReady ? image.ImageIfReady : image.Image) is not { } ready)
            return;
        SKPaint paint = veil ?? Brush.Fill(Color.White.Fade(Strength));
        SKMatrix matrix = canvas.TotalMatrix;
        if (StandsStill && matrix is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 } && Math.Abs(matrix.ScaleX - scale) * Width < 1 && matrix.ScaleY == matrix.ScaleX)
        {
            // At whole pixels the image is sharper, and drawn several times as fast.
            canvas.ResetMatrix();
            canvas.DrawImage(ready, MathF.Round(matrix.TransX) - image.Margin, MathF.Round(matrix.TransY) - image.Margin, _exact, paint);
            return;
        }
        canvas.Scale(1 / scale);
        bool isShrunk = new Vector2(matrix.ScaleX, matrix.SkewY).Length() < LeastSmooth * scale;
        canvas.DrawImage(ready, -image.Margin, -image.Margin, isShrunk ? _shrunk : isSoft ? _exact : _smooth, paint);
    }

    private void Expect()
    {
        if (ActiveInTree && FindImage() is { } image)
            ArtworkCache.Expect(image);
    }

    private ArtworkImage? FindImage()
    {
        int pixels = (int)MathF.Round(Width * Stage.Current.PixelsPerUnit * Detail);
        if (Artwork is null || pixels <= 0)
            return null;
        if (_image is null || pixels != _pixels)
            (_image, _pixels) = (ArtworkCache.Get(Artwork, pixels), pixels);
        return _image;
    }
}
