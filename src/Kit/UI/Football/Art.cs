using System.Numerics;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>Shows a drawing, sharp at whatever size it is given.</summary>
public class Art : Element
{
    private static readonly SKSamplingOptions _exact = new(SKFilterMode.Nearest);
    private static readonly SKSamplingOptions _smooth = new(SKFilterMode.Linear);

    /// <summary>For what is drawn much smaller than it was made. Without a graphics card it takes many times as long.</summary>
    private static readonly SKSamplingOptions _shrunk = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private const float LeastSmooth = 0.6f;

    private ArtworkImage? _image;
    private int _pixels;

    /// <summary>Nothing yet.</summary>
    public Art() { }

    /// <summary>A drawing as wide as told.</summary>
    public Art(Artwork artwork, float width)
    {
        Place = Place.At(0, 0, width);
        Artwork = artwork;
    }

    /// <summary>What is shown; null shows nothing.</summary>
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

    /// <summary>How strongly it is drawn, from 0 to 1. Cheaper than <see cref="Element.Opacity"/>, which also fades what lies on it.</summary>
    public float Strength { get; set => Redraw(ref field, value); } = 1;

    /// <summary>How many pixels it is made with for each on the screen, from side to side. Less than one is enough for what is out of focus, and sooner there; what stands in something that is drawn larger needs more.</summary>
    public float Detail { get; set => Redraw(ref field, value); } = 1;

    /// <summary>Whether the picture is drawn without it until another thread has made it. Otherwise the picture waits.</summary>
    public bool ComesWhenReady { get; set; }

    /// <summary>Whether nobody would wait for it.</summary>
    internal bool IsReady => FindImage() is { IsReady: true };

    protected override Vector2 MeasureContent(float width) => Artwork is { } artwork ? new(width, width * artwork.Box.Height / artwork.Box.Width) : Vector2.Zero;

    protected override void OnResized()
    {
        base.OnResized();
        Expect();
    }

    protected override void Draw(SKCanvas canvas) => Draw(canvas, isSoft: false);

    /// <summary>Whether it may be put pixel on pixel. What glides slowly would go in steps then.</summary>
    private protected virtual bool StandsStill => true;

    /// <summary>Draws it.</summary>
    /// <param name="canvas">Where.</param>
    /// <param name="isSoft">Whether neighbouring pixels are so alike that one needn't mix them when it is turned. Without a graphics card that saves much time.</param>
    /// <param name="veil">What it is seen through, if that isn't left to a layer.</param>
    private protected void Draw(SKCanvas canvas, bool isSoft, SKPaint? veil = null)
    {
        if (Strength <= 0 || FindImage() is not { } image)
            return;
        ArtworkCache.Use(image);
        float scale = _pixels / Width, margin = image.Margin / scale;
        // Lists draw what is about to come into sight too, which is the moment to begin with it.
        if (canvas.QuickReject(new SKRect(-margin, -margin, Width + margin, Height + margin)))
            return;
        // If it is made only now, that uses the same brush.
        if ((ComesWhenReady ? image.ImageIfReady : image.Image) is not { } ready)
            return;
        SKPaint paint = veil ?? Brush.Fill(Color.White.Fade(Strength));
        SKMatrix matrix = canvas.TotalMatrix;
        if (StandsStill && matrix is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 } && Math.Abs(matrix.ScaleX - scale) * Width < 1 && matrix.ScaleY == matrix.ScaleX)
        {
            // Pixel on pixel: sharper than between them, and several times as fast.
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
