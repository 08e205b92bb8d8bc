using Material.Icons;
using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

/// <summary>A small menu for a line of the chat. It opens beside the line, and the rest of the chat stays usable.</summary>
internal abstract class ChatMessageOptionsBase : FloatingPanel
{
    private const float RowHeight = 104, Side = 32, BesideText = 2 * Side + 56 + 28, SmallestWidth = 320;

    protected ChatMessageOptionsBase(Column content, float width) : base(content, width) => (Content, LetsThrough) = (content, true);

    /// <summary>The rows of the menu.</summary>
    protected Column Content { get; }

    /// <summary>The width for the longest of these texts.</summary>
    protected static float WidthFor(params ReadOnlySpan<TextData> texts)
    {
        float width = SmallestWidth;
        foreach (TextData text in texts)
            width = Math.Max(width, BesideText + new LocalizedText(text, TextStyle.Lead).Measure(float.PositiveInfinity).X);
        return width;
    }

    /// <summary>Makes a row that can be chosen.</summary>
    protected static ListRow MakeRow(TextData text, MaterialIconKind icon, Action chosen) => new(text) { Height = RowHeight, Margin = Side, Icon = icon, Press = chosen };

    /// <summary>Copies the text of a message to the clipboard.</summary>
    protected void Copy(ChatData message)
    {
        Close();
        Stage.Current.Window.Clipboard = message.Body;
    }
}
