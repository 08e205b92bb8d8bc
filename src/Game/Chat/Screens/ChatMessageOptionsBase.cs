using Material.Icons;
using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

/// <summary>A few things that can be done with a line of the chat. It opens at that, and the rest of the chat stays in reach.</summary>
internal abstract class ChatMessageOptionsBase : FloatingPanel
{
    private const float RowHeight = 104, Side = 32, BesideText = 2 * Side + 56 + 28, SmallestWidth = 320;

    protected ChatMessageOptionsBase(Column content, float width) : base(content, width) => (Content, LetsThrough) = (content, true);

    /// <summary>All that it offers.</summary>
    protected Column Content { get; }

    /// <summary>Wide enough for the longest of some texts.</summary>
    protected static float WidthFor(params ReadOnlySpan<TextData> texts)
    {
        float width = SmallestWidth;
        foreach (TextData text in texts)
            width = Math.Max(width, BesideText + new LocalizedText(text, TextStyle.Lead).Measure(float.PositiveInfinity).X);
        return width;
    }

    /// <summary>Something to choose.</summary>
    protected static ListRow MakeRow(TextData text, MaterialIconKind icon, Action chosen) => new(text) { Height = RowHeight, Margin = Side, Icon = icon, Press = chosen };

    /// <summary>Puts what somebody has written on the clipboard.</summary>
    protected void Copy(ChatData message)
    {
        Close();
        Stage.Current.Window.Clipboard = message.Body;
    }
}
