using Material.Icons;

namespace Zarn.UI.Marks;

/// <summary>One sentence that says why the button below can't be pressed, or what is wrong with the field above; a hint where nothing is.</summary>
public sealed class Notice : Row
{
    private readonly Icon _icon;
    private readonly LocalizedText _text;

    /// <summary>Without a text it is hidden.</summary>
    public Notice(TextData text = default, bool ofField = false)
    {
        Gap = ofField ? 12 : 16;
        _text = new LocalizedText(ofField ? TextStyle.Small : TextStyle.Label with { LineSpacing = 1.4f }, ofField ? Palette.Negative : Palette.TextDiamond1)
        {
            MaxLines = 2,
            Grow = 1,
        };
        _icon = new Icon(MaterialIconKind.AlertCircle, Palette.Negative, ofField ? 32 : 36);
        Children = [_icon, _text];
        Text = text;
    }

    /// <summary>The sentence; an empty one hides the notice.</summary>
    public TextData Text
    {
        get => _text.TextData;
        set
        {
            _text.TextData = value;
            Active = !value.IsNullOrEmpty;
        }
    }

    /// <summary>Whether it merely tells what is good to know.</summary>
    public bool IsHint
    {
        set
        {
            (_icon.Kind, _icon.Color) = value ? (MaterialIconKind.HelpCircleOutline, Palette.TextDiamond3) : (MaterialIconKind.AlertCircle, Palette.Negative);
            _text.Color = value ? Palette.TextDiamond2 : Palette.TextDiamond1;
        }
    }
}
