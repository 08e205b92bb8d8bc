/*
 * Puts one shared list of awkward player names through list rows, registration texts, cards and
 * toasts, to show how each copes with markup, right-to-left text, emoji and control characters.
 * Names go in as literal text or as arguments of localized texts.
 */
using Zarn.Gallery;
using Zarn.UI.Avatars;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;

namespace Zarn.UI;

/// <summary>Pictures of names that are hard to show, chosen by players on purpose or not.</summary>
internal sealed class OutsideNamePictures : IPictures
{
    /// <summary>
    /// Order matters: cards take the first six and toasts the first five, so a name inserted early
    /// pushes a later one out of them.
    /// </summary>
    private static readonly string[] _names =
    [
        "<b>Tilda</b> <color=#f00>",
        "[coins] [GAMENAME] \\n",
        "محمد العربي",
        "דניאל (QB) 12",
        "🏈 Ann 👩‍👩‍👧 🇧🇷",
        "\u202Eriders\u2066 of doom",
        "Two\nlines\tand a tab",
    ];

    /// <summary>
    /// The toasts picture has an empty element, as its toasts are shown by the Then callback
    /// instead of being children.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("names-rows", Rows) { Size = new(1080, 1800) },
        new("names-cards", Cards) { Size = new(1080, 1120) },
        new("names-toasts", () => new Element()) { Then = static (_, _) => Toasts() },
    ];

    private static Column Rows() => new()
    {
        Place = Place.Fill(0, 40, 0, 0),
        Children =
        [
            .. _names.Select(name => new ListRow(TextData.Literal(name), Texts.Chat_MemberJoined(name))
            {
                Picture = new AvatarFrame(88), Right = [new LocalizedText(TextData.Value(24), TextStyle.Title)],
            }),
            new Column
            {
                Padding = new Insets(40, 24),
                Gap = 20,
                Children = [.. _names.Select(name => new LocalizedText(Texts.Registration_Both(name, "J. Banks 24"), TextStyle.Body, Palette.TextDiamond2))],
            },
        ],
    };

    /// <summary>
    /// Three cards of 312 and two gaps of 32 make 1000, the picture's 1080 less 40 at either side.
    /// </summary>
    private static Grid Cards() => new()
    {
        Place = Place.Fill(40),
        Columns = 3,
        Gap = 32,
        Children = [.. _names.Take(6).Select(name => new Card(CardExamples.Holloway with { FirstName = name, LastName = name }, 312))],
    };

    private static void Toasts()
    {
        foreach (string name in _names.Take(5))
            new Toast(TextData.Literal(name), Texts.Toast_WantsToJoin(24)) { Picture = new AvatarFrame(88) }.AddAction(Texts.Popup_Ok).Show();
    }
}
