/*
 * Builds a menu with a grid of quick faces and a copy row, and a second panel with all faces that
 * is made only on demand. Both grids get their items from MakeItem, so a press in either sends the
 * same reaction for the same message through ChatOptions. The second panel hangs on this menu: the
 * chevron toggles it, and closing the menu closes it too.
 */
using Material.Icons;
using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

/// <summary>The menu for another member's message: react with one of five faces or any other, or copy the text.</summary>
internal sealed class OtherMessageOptions : ChatMessageOptionsBase
{
    private const int QuickReactions = 5, FacesInARow = 10;
    /// <summary>
    /// PanelWidth must fit the grid: five faces and the chevron take 6 * 104 = 624, and 2 * 16
    /// around them makes 656.
    /// </summary>
    private const float PanelWidth = 656, Around = 16, QuickWidth = 104, QuickHeight = 120, QuickSize = 52;
    /// <summary>
    /// The same sum holds here: 10 * 92 + 2 * 40 = 1000.
    /// </summary>
    private const float AllWidth = 1000, AllSide = 40, AllEnds = 24, FaceWidth = 92, FaceHeight = 88, FaceSize = 42;

    private readonly ChatOptions _options;
    private readonly ChatData _message;
    private FloatingPanel? _extendedReactions;

    public OtherMessageOptions(ChatOptions options, ChatData message) : base(new Column(), PanelWidth)
    {
        (_options, _message) = (options, message);
        Content.Children =
        [
            new Grid
            {
                Padding = new Insets(Around, 0),
                Cell = new(QuickWidth, QuickHeight),
                Columns = QuickReactions + 1,
                Children =
                [
                    .. ChatReactionID.All.Take(QuickReactions).Select(reaction => MakeItem(reaction, QuickSize)),
                    new IconButton(MaterialIconKind.ChevronDown) { Tip = Texts.Icon_AllReactions, Press = ShowMore },
                ],
            },
            new Box(Palette.Default_3) { Height = 2 },
            MakeRow(Texts.Button_Copy, MaterialIconKind.ContentCopy, () => Copy(message)),
        ];
        // The panel is a separate overlay, so it would stay open without its menu. It is null if
        // the chevron was never pressed.
        Closed += () => _extendedReactions?.Close();
    }

    /// <summary>Opens all faces, or closes them.</summary>
    private void ShowMore()
    {
        // A panel that was closed in any way is not reused; the next press builds a new one.
        if (_extendedReactions is { IsOpen: true } open)
        {
            open.Close();
            return;
        }
        Grid all = new()
        {
            Padding = new Insets(AllSide, AllEnds),
            Cell = new(FaceWidth, FaceHeight),
            Columns = FacesInARow,
            Children = [.. ChatReactionID.All.Select(reaction => MakeItem(reaction, FaceSize))],
        };
        _extendedReactions = new FloatingPanel(all, AllWidth) { LetsThrough = true };
        _extendedReactions.Open(Content);
    }

    private ReactionItem MakeItem(ChatReactionID reaction, float size) => new(reaction, size) { Press = () => _options.React(_message, reaction) };
}
