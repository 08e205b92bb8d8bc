using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Fields;

/// <summary>A field for text. <see cref="FormField"/> adds a name above and an error below.</summary>
public class TextField : TextInput
{
    /// <summary>The height of a field with one line.</summary>
    public const float FieldHeight = 104;

    private const float Side = 32, IconSize = 48, IconGap = 16, Radius = 16, Line = 4;

    private static readonly TextStyle _style = TextStyle.Body with { Size = 34, LineSpacing = 1.5f };

    private IconButton? _eye;

    /// <summary>An empty field.</summary>
    /// <param name="placeholder">Tells what to type, as long as the field is empty.</param>
    /// <param name="style">A larger style for a few letters that must be right, such as a code. The field grows with it.</param>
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

    /// <summary>Hides the typed text, as for a password. A button with an eye shows and hides it.</summary>
    public bool IsSecret
    {
        init
        {
            if (!value)
                return;
            _eye = new IconButton(MaterialIconKind.EyeOff) { Place = Place.Right(IconGap, IconButton.Side, IconButton.Side), IsSwitch = true, Press = () => IsPassword = !IsPassword };
            Children.Add(_eye);
            Padding = Padding with { Right = IconGap + IconButton.Side };
            IsPassword = true;
        }
    }

    public override bool IsPassword
    {
        get => base.IsPassword;
        set
        {
            base.IsPassword = value;
            _eye?.Icon = value ? MaterialIconKind.EyeOff : MaterialIconKind.Eye;
        }
    }

    /// <summary>Whether the field is on a popup, where it needs a darker ground.</summary>
    public bool OnPopup { get; init; }

    /// <summary>Whether the text is marked as wrong.</summary>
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
