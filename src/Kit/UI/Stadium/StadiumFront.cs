namespace Zarn.UI.Stadium;

/// <summary>
/// A screen that stands before the stadium. It has the whole of a narrow window; in a wide one its lower part is a sheet in the left column,
/// and the athletes at the right stand for its picture.
/// </summary>
public sealed class StadiumFront : Element
{
    private const float SheetWidth = 1080, CornerRadius = 24;

    private readonly Element _picture;
    private readonly Box _sheet;

    /// <param name="picture">What stands behind it in a narrow window.</param>
    /// <param name="top">From where on it is a sheet in a wide one.</param>
    /// <param name="content">What one reads and presses, all of it below that.</param>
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
