using Zarn.Engine.Text;

namespace Zarn.Engine.Input;

/// <summary>
/// By what the player knows a thing. Screens make parts of themselves anew when there is news; what then stands at the same place and
/// says the same is the same thing to whoever has a finger on it.
/// </summary>
internal sealed record Appearance(Type Kind, Area Place, string Words, FocusScope? Screen)
{
    public static Appearance Of(Element element, FocusScope? screen) =>
        new(element.GetType(), element.CanvasArea, string.Join('\n', element.FindAll<Label>().Select(static label => label.Text)), screen);
}
