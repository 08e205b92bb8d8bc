using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;
using Zarn.UI.Pictures;

namespace Zarn.UI.Cards;

/// <summary>An athlete's card with its present state. The wider it is, the more is printed on it.</summary>
public sealed partial class Card : Art, IHasTip
{
    private const float Faint = 0.35f;
    private const float PointsDistance = 24;
    private const float LiveDot = 10, LockRim = 38, CheckRadius = 72, CheckIcon = 92;

    private static readonly SKPoint _corner = new(536, 62);

    private LocalizedText? _points;
    private int _revision;

    /// <summary>The card is as wide as its place.</summary>
    public Card(CardFace? face = null)
    {
        Face = face;
        Overhang = PointsDistance + TextStyle.Number.Size;
    }

    /// <summary>A card of this width: 600 alone, 312 three in a row, 168 five in a row.</summary>
    public Card(CardFace face, float width) : this(face) => Place = Place.At(0, 0, width);

    /// <summary>The print of the card; with null its place stays empty.</summary>
    public CardFace? Face
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Print();
        }
    }

    /// <summary>Whether the card is selected, so that the next action is about it.</summary>
    public bool IsSelected { get; set => Redraw(ref field, value); }

    /// <summary>Whether the card has opened the page that stands beside its screen. It looks selected then.</summary>
    internal bool IsLit { get; set => Redraw(ref field, value); }

    /// <summary>Whether the coach boosts the athlete's points.</summary>
    public bool IsBoosted { get; set => Redraw(ref field, value); }

    /// <summary>Whether the card is in the line-up already.</summary>
    public bool IsInUse { get; set => Redraw(ref field, value); }

    /// <summary>Whether its athlete is playing.</summary>
    public bool IsLive { get; set => Redraw(ref field, value); }

    /// <summary>A sign in the upper right corner of a small card.</summary>
    public CardMark? Mark { get; set => Redraw(ref field, value); }

    public TextData Tip => Mark?.Name ?? default;

    /// <summary>False if the card can't be chosen or its game is over. It is faint then.</summary>
    public bool IsAvailable
    {
        get => Strength == 1;
        set => Strength = value ? 1 : Faint;
    }

    /// <summary>The points below the card; not shown if empty.</summary>
    public TextData Points
    {
        get => _points?.TextData ?? TextData.Empty;
        set
        {
            if (_points is null)
            {
                if (value.IsNullOrEmpty)
                    return;
                Children.Add(_points = new LocalizedText(TextStyle.Number) { Place = Place.Top(PointsTop(Width)), Align = Align.Centre });
            }
            _points.TextData = value;
            _points.Active = !value.IsNullOrEmpty;
        }
    }

    /// <summary>The height of a card of this width.</summary>
    public static float HeightOf(float width) => width * CardMaterial.Height / CardMaterial.Width;

    /// <summary>Draws a side of a card in the background, so that it is ready when the card is shown.</summary>
    public static void Prepare(CardFace face, float width, bool back = false) => ArtworkCache.Prepare(CardPrints.Of(face, width, back), width);

    protected override Vector2 MeasureContent(float width) =>
        new(width, _points is { Active: true } points ? PointsTop(width) + points.Measure(width).Y : HeightOf(width));

    protected override void OnResized()
    {
        Print();
        _points?.Position = new(0, PointsTop(Width));
        base.OnResized();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Face is null)
            return;
        if (_revision != LocalizationDB.Revision)
            Print();
        CardMaterial material = CardMaterial.Of(Face.Kind);
        Pose(canvas);
        DrawShadow(canvas, material);
        DrawPosts(canvas);
        int saved = canvas.Save();
        if (IsSelected || IsLit || IsBoosted)
        {
            canvas.Scale(Width / CardMaterial.Width);
            canvas.DrawPath(material.Halo, Brush.Fill(IsSelected || IsLit ? Palette.Light : Palette.Boost));
            canvas.RestoreToCount(saved);
            canvas.Save();
        }
        base.Draw(canvas);
        canvas.RestoreToCount(saved);
        DrawPen(canvas);
        DrawGleam(canvas, material);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (Face is null)
            return;
        Pose(canvas);
        float scale = Width / CardMaterial.Width;
        Mark?.Draw(canvas, Width, isFaint: !IsAvailable, isLeft: IsInUse);
        // The lock is in the same corner, so the dot moves to the lock's edge.
        SKPoint live = Face.Locked ? new(_corner.X + LockRim, _corner.Y - LockRim) : _corner;
        if (IsLive)
            canvas.DrawCircle(live.X * scale, live.Y * scale, LiveDot, Brush.Fill(Palette.PositiveFill));
        if (!IsInUse)
            return;
        canvas.Scale(scale);
        canvas.DrawCircle(_corner, CheckRadius, Brush.Fill(Palette.Light));
        canvas.Icon(IconShapes.Of(MaterialIconKind.CheckBold), _corner.X - CheckIcon / 2, _corner.Y - CheckIcon / 2, CheckIcon, Palette.OnLight.GetColor());
    }

    private static float PointsTop(float width) => HeightOf(width) + PointsDistance;

    private void Print()
    {
        if (Width <= 0)
            return;
        _revision = LocalizationDB.Revision;
        Artwork = Face is null ? null : CardPrints.Of(Face, Width, IsTurned, Signed >= 1);
        if (Face is { Photo.Length: > 0 } face && RemoteSprites.FindPath(face.Photo) is null)
            Forget(FetchPhoto(face));
    }

    private async Task FetchPhoto(CardFace face)
    {
        if (await RemoteSprites.FetchFile(face.Photo) is not null && Exists && ReferenceEquals(face, Face))
            Print();
    }
}
