/*
 * Scripts a hand that opens, closes and swipes numbered example pages over a menu, where three of
 * the strips start from the two pages that Two stacks up.
 */
using Zarn.Engine.Input;
using Zarn.Gallery;
using Zarn.UI.Overlays;

using static Zarn.UI.KitPictures;

namespace Zarn.UI.Screens;

/// <summary>Pictures of pages that open and close.</summary>
internal sealed class PagePictures : IPictures
{
    public IEnumerable<Strip> Strips =>
    [
        new("page-comes", OverlayPictures.Menu, (hand, _) => Open(hand, 1)),
        new("page-goes", OverlayPictures.Menu, (hand, _) => hand.Press(Key.Escape)) { Before = Two },
        new("page-swiped", OverlayPictures.Menu, (hand, _) => hand.Swipe(new(200, 900), new(620, 960))) { Before = Two },
        new("page-comes-back", OverlayPictures.Menu, (hand, _) => hand.Swipe(new(200, 900), new(390, 900), 0.4f)) { Before = Two },
        new("page-turned-round", OverlayPictures.Menu, (hand, _) =>
        {
            Open(hand, 1);
            // With the wait in Open, Escape comes about 0.07 after the opening, so the page turns
            // back from the share it has reached by then.
            hand.Wait(0.06f);
            hand.Press(Key.Escape);
        }),
    ];

    private static void Two(Hand hand, Element menu)
    {
        Open(hand, 1);
        // Gives the first page time to move in before the second covers it.
        hand.Wait(0.5f);
        Open(hand, 2);
    }

    private static void Open(Hand hand, int number)
    {
        // Not awaited, because the task completes only when the page is left. Each call needs a
        // new page, as one that already has an opener is refused.
        Pages.Open(new ExamplePage(number));
        hand.Wait(0.01f);
    }

    private sealed class ExamplePage : Page
    {
        public ExamplePage(int number) => Children =
        [
            new ScreenBar(Word($"Page {number}"), Close),
            new ScrollView
            {
                Place = Place.Fill(0, 112, 0, 0),
                Content = new Column { Children = [.. Enumerable.Range(1, 20).Select(i => new ListRow(Word($"Row {i} of page {number}"), Texts.Menu_Events) { LeadsOn = true })] },
            },
        ];
    }
}
