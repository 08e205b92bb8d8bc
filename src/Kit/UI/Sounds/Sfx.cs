using Zarn.Engine;

namespace Zarn.UI.Sounds;

/// <summary>The sounds of the kit, and how anything else makes one: <c>medal.PlaySfx("medal")</c></summary>
public static class Sfx
{
    public const string Click = "click";
    public const string Back = "back";
    public const string ToggleOn = "toggle_on";
    public const string ToggleOff = "toggle_off";
    public const string Scroll = "scroll";
    public const string Popup = "popup";
    public const string Toast = "toast";
    public const string Error = "error";

    /// <summary>Plays a sound that belongs to the element. It plays out when the element goes, unless it is a loop.</summary>
    public static void PlaySfx(this Element element, string sound) => Stage.Current.Sounds?.Post(sound, element);
}
