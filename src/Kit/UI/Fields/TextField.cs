using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Fields;

/// <summary>A field to type in. <see cref="FormField"/> adds a name above and an error below.</summary>
public class TextField : TextInput
{
    /// <summary>Its height, as long as it has one line.</summary>
    public const float FieldHeight = 104;

    private const float Side = 32, IconSize = 48, IconGap = 16, Radius = 16, Line = 4;

    private static readonly TextStyle _style = TextStyle.Body with { Size = 34, LineSpacing = 1.5f };

    /// <summary>An empty field that says what belongs into it.</summary>
    /// <param name="placeholder">What belongs into it.</param>
    /// <param name="style">Larger letters, for a few that must be right; the field grows with them.</param>
    public TextField(TextData placeholder = default, TextStyle? style = null) : base(style ?? _style)
    {
        Place = Place.Top();
        Padding = new Insets(Side, Ends);
        (Color, PlaceholderColor, CaretColor) = (Palette.TextDiamond1, Palette.TextDiamond4, Palette.Light);
        SelectionColor = Palette.Default_4;
        Follow(LocalizationDB.Language, _ => Placeholder = placeholder.ToString());
    }

    /// <summary>An icon before the text, such as the magnifying glass of a search.</summary>
    public MaterialIconKind Icon
    {
        init
        {
            Children.Add(new Icon(value, Palette.TextDiamond4) { Place = Place.Left(Side - 4, IconSize, IconSize) });
            Padding = new Insets(Side + IconSize + IconGap, Ends, Side, Ends);
        }
    }

    /// <summary>Hides what is typed, with an eye beside it that shows it.</summary>
    public bool IsSecret
    {
        init
        {
            if (!value)
                return;
            IsPassword = true;
            IconButton eye = new(MaterialIconKind.EyeOff) { Place = Place.Right(IconGap, IconButton.Side, IconButton.Side) };
            eye.Pressed += () =>
            {
                IsPassword = !IsPassword;
                eye.Icon = IsPassword ? MaterialIconKind.EyeOff : MaterialIconKind.Eye;
            };
            Children.Add(eye);
            Padding = Padding with { Right = IconGap + IconButton.Side };
        }
    }

    /// <summary>Whether it lies on a popup, where its ground is darker.</summary>
    public bool OnPopup { get; init; }

    /// <summary>Whether something is wrong with the text.</summary>
    public bool IsWrong { get; set => Redraw(ref field, value); }

    private static float Ends => (FieldHeight - _style.CapitalHeight) / 2;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(OnPopup ? Palette.Default_1 : Palette.Default_2));
        if (IsWrong || Focused)
        {
            const float half = Line / 2, radius = Radius - half;
            canvas.DrawRoundRect(half, half, Width - Line, Height - Line, radius, radius, Brush.Stroke(IsWrong ? Palette.Negative : Palette.Light, Line));
        }
        base.Draw(canvas);
    }

    protected override void OnFocusChanged() => Redraw();
}
