namespace Zarn.UI.Stadium;

/// <summary>
/// A screen in front of the stadium. It fills a narrow window. In a wide one its lower part is a sheet in the left column, and its picture is
/// hidden, as the stadium's athletes stand on the right.
/// </summary>
public sealed class StadiumFront : Element
{
    private const float SheetWidth = 1080, CornerRadius = 24;

    private readonly Element _picture;
    private readonly Box _sheet;

    /// <param name="picture">The picture behind the screen in a narrow window.</param>
    /// <param name="top">The upper edge of the sheet in a wide window.</param>
    /// <param name="content">The texts and buttons, all of them below that edge.</param>
    public StadiumFront(Element picture, float top, params ReadOnlySpan<Element> content)
    {
        _picture = picture;
        _sheet = new Box(Palette.Default_1, CornerRadius) { Place = Place.Fill(0, top, 0, -CornerRadius) };
        Children = [picture, _sheet, .. content];
        Add(new FitsWindow(Stand));
    }

    private void Stand(Columns columns)
    {
        (_picture.Active, _sheet.Active) = (!columns.AreTwo, columns.AreTwo);
        (Place, Mask) = columns.AreTwo ? (columns.PlaceAt(1, SheetWidth), Mask.Rectangle) : (Place.Fill(), Mask.None);
    }
}
