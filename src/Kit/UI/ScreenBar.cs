using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>The top of a full screen: the way back, its title, and what belongs at the right.</summary>
public sealed class ScreenBar : Element
{
    /// <summary>Its height.</summary>
    public const float BarHeight = 112;

    private const float ButtonsAt = 24, TitleAt = 120, RightMargin = 24, SignSize = 44;

    private readonly LocalizedText _title;
    private readonly Row _row;
    private readonly Icon _sign = new(MaterialIconKind.WifiOff, Palette.TextDiamond3, SignSize) { Active = false };

    /// <summary>With an arrow that goes back, or a cross that closes.</summary>
    public ScreenBar(TextData title, Action back, MaterialIconKind icon = MaterialIconKind.ArrowLeft)
    {
        _title = new LocalizedText(title, TextStyle.Title) { Grow = 1 };
        _row = new Row { Place = Place.Fill(TitleAt, 0, RightMargin, 0), Gap = 8, Children = [_sign, _title] };
        Place = Place.Top(height: BarHeight);
        Children = [new IconButton(icon) { Place = Place.Left(ButtonsAt), Press = back }, _row];
    }

    /// <summary>What the screen is.</summary>
    public TextData Title { get => _title.TextData; set => _title.TextData = value; }

    /// <summary>How the title is set: <see cref="TextStyle.Lead"/> where it names the event that is on.</summary>
    public TextStyle TitleStyle { init => _title.Style = value; }

    /// <summary>Whether what the screen shows may be old, because the league can't be reached.</summary>
    public bool IsCutOff { set => _sign.Active = value; }

    /// <summary>Buttons, balances or facts at the right.</summary>
    public ElementList Right { init => _row.Children.Add(new Row { Gap = 8, Children = value }); }
}
