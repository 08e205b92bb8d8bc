/*
 * Supplies one gallery picture of this namespace's Button, with a row for each ButtonKind and its
 * idle, pressed and disabled states side by side.
 */
using Zarn.Engine;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Gallery;
using Zarn.Localisation;

namespace Zarn.UI;

internal sealed class ButtonPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("button", AllKinds) { Size = new(1080, 800), AlsoLight = true },
    ];

    /// <summary>
    /// Columns must equal the number of buttons made per kind, or the kinds no longer line up in
    /// rows.
    /// </summary>
    private static Grid AllKinds() => new()
    {
        Place = Place.Fill(40),
        Columns = 3,
        Gap = 24,
        Children =
        [
            .. Enum.GetValues<ButtonKind>().SelectMany(kind =>
                new[] { Idle(kind), Pressed(kind), Disabled(kind) }),
        ],
    };

    private static Button Idle(ButtonKind kind) => new(Texts.Popup_Confirm, kind);

    private static Button Disabled(ButtonKind kind) => new(Texts.Popup_Confirm, kind) { Interactable = false };

    private static Button Pressed(ButtonKind kind)
    {
        Button button = Idle(kind);
        // No release follows, so the press is not ended.
        button.PointerDown(new PointerEvent());
        return button;
    }
}
