using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Overlays;

namespace Zarn.UI.Notices;

/// <summary>A full-screen notice: a sign on the lamp wall, what has happened, and what to do now.</summary>
public class NoticeScreen : NightLook
{
    private const float ContentWidth = 1000, TitleY = 1264, TextGap = 44, FootSpace = 48, ButtonGap = 16;

    private readonly LocalizedText _message = new(TextStyle.Body with { Size = 34, LineSpacing = 1.5f }, Palette.TextDiamond2) { MaxLines = Label.AnyNumber };

    /// <summary>A notice without buttons.</summary>
    public NoticeScreen(MaterialIconKind sign, TextData title, TextData message) : this(sign, new LocalizedText(title, TextStyle.Score))
    {
        Message = message;
        Content.Children.Add(_message);
    }

    /// <summary>A notice with another element in place of the title.</summary>
    protected NoticeScreen(MaterialIconKind sign, Element head)
    {
        Wall = new LampWall(sign);
        Content = new Column { Place = Place.TopCentre(TitleY, ContentWidth), Gap = TextGap, Children = [head] };
        Foot = new Column
        {
            Place = Place.BottomCentre(FootSpace, ContentWidth),
            Gap = ButtonGap,
            OutOfLayout = true,
        };
        Add(new FocusScope());
        Children = [new Box(Palette.Ink) { Place = Place.Fill() }, Wall, new SceneTexts((0, Content)) { Children = { Foot } }];
    }

    /// <summary>The text that tells what has happened and what to do.</summary>
    protected TextData Message { set => _message.TextData = value; }

    /// <summary>The wall with the sign.</summary>
    protected LampWall Wall { get; }

    /// <summary>The texts below the sign.</summary>
    protected Column Content { get; }

    /// <summary>The buttons at the bottom, the recommended one first.</summary>
    public Column Foot { get; }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (!Wall.FillsFromFoot)
            Wall.FillTo(1, Motions.Flight).From(0);
    }
}
