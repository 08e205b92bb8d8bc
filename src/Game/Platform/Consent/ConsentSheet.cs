using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.Platform.Consent;

/// <summary>A sheet that asks for the player's word, so that it stays until he answers.</summary>
internal abstract class ConsentSheet : Sheet
{
    private const float Highest = 400, BarHeight = 144, BarDrop = 46, Top = 40, ButtonGap = 16;

    /// <param name="bar">What it is about.</param>
    /// <param name="content">What the player should know.</param>
    /// <param name="belowContent">Space between that and the buttons.</param>
    /// <param name="shade">Whether it lies over a screen, and not before the stadium.</param>
    protected ConsentSheet(Element bar, Column content, float belowContent, bool shade = false)
        : base(new Element { Height = BarHeight, Children = [new Element { Place = Place.Fill(0, BarDrop, 0, 0), Children = [bar] }] }, content, shade)
    {
        content.Padding = new Insets(ListRow.SideMargin, Top, ListRow.SideMargin, belowContent);
        Content = content;
        HighestTop = Highest;
    }

    /// <summary>With a title alone.</summary>
    protected ConsentSheet(TextData title, Column content, float belowContent = 56)
        : this(new LocalizedText(title, TextStyle.Title) { Place = Place.Fill(ListRow.SideMargin, 0, ListRow.SideMargin, 0) }, content, belowContent)
    {
    }

    protected override bool Stays => true;

    /// <summary>What the player should know.</summary>
    protected Column Content { get; }

    /// <summary>What he can answer.</summary>
    protected ElementList Buttons { init => Foot = new Column { Gap = ButtonGap, Children = value }; }

    /// <summary>A text whose links open the documents.</summary>
    protected static LocalizedText Paragraph(TextData text, TextStyle style)
    {
        LocalizedText paragraph = new(text, style, Palette.TextDiamond2) { MaxLines = Label.AnyNumber };
        paragraph.LinkPressed += Open;
        return paragraph;
    }

    /// <summary>Opens a document in the system's browser.</summary>
    protected static void Open(string page) => Browser.Open(OnlineSDK.Instance.Urls.Page(page));
}
