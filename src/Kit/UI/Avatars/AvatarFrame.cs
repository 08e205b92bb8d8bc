using System.Globalization;
using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Avatars;

/// <summary>A round frame for a person's picture, with the level on a plate at its bottom if there is one.</summary>
public sealed class AvatarFrame : Element
{
    private const float UsualSize = 88, RingWidth = 6, RingGap = 4;

    private readonly Element _picture;
    private readonly LevelPlate _plate;

    /// <summary>Without a picture the frame shows a faceless person.</summary>
    public AvatarFrame(float size, Element? picture = null)
    {
        _picture = new Element { Place = Place.Fill(), Mask = Mask.Rounded(size / 2) };
        _plate = new LevelPlate(Math.Max(1, size / UsualSize));
        Place = Place.At(0, 0, size, size);
        Children = [_picture, _plate];
        Picture = picture;
    }

    /// <summary>The picture in the frame; null for a faceless person.</summary>
    public Element? Picture
    {
        set
        {
            float size = Place.Size.X * 0.6f;
            _picture.Children = [value ?? new Icon(MaterialIconKind.Account, Palette.Default_5) { Place = Place.Centre(size, size) }];
        }
    }

    /// <summary>The person's level; 0 hides the plate.</summary>
    public int Level { get => _plate.Level; set => _plate.Level = value; }

    /// <summary>Whether this person is selected.</summary>
    public bool Chosen { get; set => Redraw(ref field, value); }

    protected override void Draw(SKCanvas canvas)
    {
        float middle = Width / 2;
        canvas.DrawCircle(middle, middle, middle, Brush.Fill(Palette.Default_3));
        if (Chosen)
            canvas.DrawCircle(middle, middle, middle + RingGap + RingWidth / 2, Brush.Stroke(Palette.Light, RingWidth));
    }

    private sealed class LevelPlate : Element
    {
        private readonly Label _number;

        public LevelPlate(float scale)
        {
            _number = new Label(TextStyle.Number with { Size = 30 * scale }) { Place = Place.Fill(), Align = Align.Centre, Color = Palette.OnLight };
            Place = Place.BottomCentre(-8 * scale, 52 * scale, 30 * scale);
            Active = false;
            Children = [_number];
        }

        public int Level
        {
            get;
            set
            {
                field = value;
                Active = value > 0;
                _number.Text = value.ToString(CultureInfo.InvariantCulture);
            }
        }

        protected override void Draw(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, 8, 8, Brush.Fill(Palette.Light));
    }
}
