/*
 * Builds a column with one row of buttons per store that has an address, and a shared place below
 * the rows for a single QR code. The constructor lays out the parts, then Add fills in the rows.
 * Each row's scan button calls Toggle, which keeps _shown, the lit button and the code in step.
 */
using Material.Icons;
using Zarn.UI.Overlays;
using Zarn.UI.Pictures;

namespace Zarn.Clans.Screens;

/// <summary>
/// Links for friends who don't have the game yet: its pages in the app stores, to copy, to open, or as a code for a phone's camera.
/// </summary>
internal sealed class StoreLinks : Column
{
    private const float TextGap = 24, RowsGap = 40, RowGap = 24, ButtonSide = 88, ButtonGap = 16, CodeSide = 392, CodeGap = 40;

    private readonly Column _rows = new() { Gap = RowGap };
    private readonly Element _code = new();
    /// <summary>
    /// The scan button whose code is on display, or null while no code is shown.
    /// </summary>
    private IconButton? _shown;

    public StoreLinks(StorePages pages)
    {
        Gap = RowsGap;
        Children =
        [
            new Column { Gap = TextGap, Children = [new LocalizedText(Texts.Invite_NotPlayingYet, TextStyle.Lead), new LocalizedText(Texts.Invite_NotPlayingYet_Description, TextStyle.Body, Palette.TextDiamond3)] },
            _rows,
            _code,
        ];
        Add(Texts.Invite_AndroidStore, pages.Android);
        Add(Texts.Invite_AppleStore, pages.Apple);
        // Read after both calls to Add, because it counts the rows they made: with two empty
        // addresses the whole column is inactive.
        Active = _rows.Children.Count > 0;
    }

    private void Add(TextData store, string address)
    {
        if (address.Length == 0)
            return;
        IconButton scan = MakeButton(MaterialIconKind.Qrcode, isSwitch: true);
        // The handler captures this row's button, store and address, so the one Toggle method
        // serves all rows.
        scan.Pressed += () => Toggle(scan, store, address);
        IconButton copy = MakeButton(MaterialIconKind.ContentCopy);
        copy.Pressed += () => InviteClanMates.Copy(address);
        IconButton open = MakeButton(MaterialIconKind.OpenInNew);
        open.Pressed += () => Browser.Open(address);
        _rows.Children.Add(new Row { Gap = ButtonGap, Children = [new LocalizedText(store, TextStyle.Lead) { Grow = 1 }, scan, copy, open] });
    }

    private static IconButton MakeButton(MaterialIconKind icon, bool isSwitch = false) => new(icon, IconButtonGround.Alone) { Width = ButtonSide, Height = ButtonSide, IsSwitch = isSwitch };

    /// <summary>Shows the code for one store, or hides it.</summary>
    private void Toggle(IconButton button, TextData store, string address)
    {
        // The old button goes off before _shown changes. Pressing Android, then Apple, moves the
        // light and replaces the code; pressing Apple again leaves _shown null, so nothing lights
        // up and the code is removed.
        _shown?.IsOn = false;
        _shown = _shown == button ? null : button;
        _shown?.IsOn = true;
        _code.Children = _shown is null ? null :
        [
            new Row
            {
                Place = Place.Top(),
                Gap = CodeGap,
                Children =
                [
                    new QrCode(address) { Place = Place.At(0, 0, CodeSide, CodeSide) },
                    new Column { Gap = TextGap, Grow = 1, Children = [new LocalizedText(store, TextStyle.Head), new LocalizedText(Texts.Invite_HoldTheCamera, TextStyle.Body, Palette.TextDiamond2) { MaxLines = 3 }] },
                ],
            },
        ];
    }
}
