/*
 * Builds one gallery picture: two countdown examples, the second with its own time format, above a
 * grid of three pages.
 */
using Zarn.Gallery;

namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>Pictures of tools for building screens.</summary>
internal sealed class MenuPictures : IPictures
{
    public IEnumerable<Picture> All => [new("toolbox-menus", Aids)];

    private static Column Aids()
    {
        // A new grid is off and would lay its pages over each other. Switched on with two columns,
        // it puts the third page in a second row.
        UIEditionGrid pages = new(columns: 2) { Gap = 24, Children = [Page("First"), Page("Second"), Page("Third")] };
        pages.TurnOn();
        return new Column
        {
            Place = Place.Top(40),
            Padding = new Insets(ListRow.SideMargin, 0),
            Gap = 40,
            Children = [new UITechsExample(), new UITechsExample { TimeFormat = new() { NumbersFontDeltaSize = 40, MediumWords = true } }, pages],
        };
    }

    private static Panel Page(string name) => new() { Children = [new LocalizedText(TextData.Literal(name), TextStyle.Lead)] };
}
