using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.Platform.Consent;

/// <summary>A sheet with a privacy question. It stays until the player answers.</summary>
internal abstract class ConsentSheet : Sheet
{
    private const float Highest = 400, BarHeight = 144, BarDrop = 46, Top = 40, ButtonGap = 16;

    /// <param name="bar">The bar with its title.</param>
    /// <param name="content">The text.</param>
    /// <param name="belowContent">The gap between text and buttons.</param>
    /// <param name="shade">Whether to shade the screen below it. Not in front of the stadium.</param>
    protected ConsentSheet(Element bar, Column content, float belowContent, bool shade = false)
        : base(new Element { Height = BarHeight, Children = [new Element { Place = Place.Fill(0, BarDrop, 0, 0), Children = [bar] }] }, content, shade)
    {
        content.Padding = new Insets(ListRow.SideMargin, Top, ListRow.SideMargin, belowContent);
        Content = content;
        HighestTop = Highest;
    }

    /// <summary>A sheet with only a title in its bar.</summary>
    protected ConsentSheet(TextData title, Column content, float belowContent = 56)
        : this(new LocalizedText(title, TextStyle.Title) { Place = Place.Fill(ListRow.SideMargin, 0, ListRow.SideMargin, 0) }, content, belowContent)
    {
    }

    protected override bool Stays => true;

    /// <summary>The text of the sheet.</summary>
    protected Column Content { get; }

    /// <summary>The buttons with the possible answers.</summary>
    protected ElementList Buttons { init => Foot = new Column { Gap = ButtonGap, Children = value }; }

    /// <summary>A paragraph whose links open the legal documents.</summary>
    protected static LocalizedText Paragraph(TextData text, TextStyle style)
    {
        LocalizedText paragraph = new(text, style, Palette.TextDiamond2) { MaxLines = Label.AnyNumber };
        paragraph.LinkPressed += Open;
        return paragraph;
    }

    /// <summary>Opens a document in the browser.</summary>
    protected static void Open(string page) => Browser.Open(OnlineSDK.Instance.Urls.Page(page));
}
