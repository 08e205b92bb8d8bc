using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Pennants;

/// <summary>The pennant of a players' club: a short one beside other things, a long one with the club's name on its own page.</summary>
public sealed class Pennant : Art
{
    private readonly PennantLook _look;
    private readonly string? _name;
    private readonly bool _isRowEnd;
    private Color _hem;

    /// <summary>A short pennant: 72 high in the chat, 88 in rows and toasts, 120 in popups.</summary>
    public Pennant(PennantLook look, float height)
    {
        _look = look;
        Print();
        Place = Place.At(0, 0, height * Artwork!.Box.Width / Artwork.Box.Height, height);
    }

    /// <summary>A long pennant with the club's name, 1000 wide unless its place says otherwise.</summary>
    public Pennant(PennantLook look, string name)
    {
        (_look, _name) = (look, name);
        Print();
        Place = Place.At(0, 0, Artwork!.Box.Width);
    }

    /// <summary>A pennant for the left end of a club's row, 184 wide and 168 high.</summary>
    public Pennant(PennantLook look)
    {
        (_look, _isRowEnd) = (look, true);
        Print();
        Place = Place.At(0, 0, Artwork!.Box.Width);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_hem != Palette.TextDiamond1.GetColor())
            Print();
        base.Draw(canvas);
    }

    /// <summary>Draws it again, as the hem has the colour of texts and changes with the theme.</summary>
    private void Print()
    {
        _hem = Palette.TextDiamond1.GetColor();
        Artwork = _isRowEnd ? new RowPennant(_look, _hem) : _name is null ? new ShortPennant(_look, _hem) : new LongPennant(_look, _hem, _name);
    }
}
