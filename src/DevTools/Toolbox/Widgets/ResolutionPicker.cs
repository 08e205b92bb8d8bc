using System.Globalization;
using Zarn.Storage;
using Zarn.UI.Fields;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Lets the player choose a resolution. Always hidden, because the game fits into any window.</summary>
public sealed class ResolutionPicker : Column
{
    private const string ResolutionKey = "LastResolution";

    private readonly IReadOnlyList<Resolution> _available;
    private readonly Action<Resolution> _set;

    /// <param name="available">The resolutions to choose from.</param>
    /// <param name="set">Sets a resolution.</param>
    public ResolutionPicker(IReadOnlyList<Resolution> available, Action<Resolution> set)
    {
        (_available, _set) = (available, set);
        DropdownCustom choice = new(TextStyle.Lead);
        choice.AddOptions(available.Select(static one => new DropdownCustom.OptionData(TextData.Literal($"{one}"))));
        choice.OnValueChanged += OnResolutionChoiceChanged;
        Children = [choice];
        Active = false;
    }

    /// <summary>The last choice; null when there was none.</summary>
    public static Resolution? LastChosen => Resolution.Read(LiteLocalStorageManager.GetString(ResolutionKey));

    private void OnResolutionChoiceChanged(int selection)
    {
        LiteLocalStorageManager.SaveString(ResolutionKey, $"{_available[selection]}");
        _set(_available[selection]);
    }
}

/// <summary>A resolution in pixels.</summary>
public sealed record Resolution(int Width, int Height)
{
    private const char Separator = 'x';

    /// <summary>Parses a text such as "1920x1080"; null when it isn't one.</summary>
    public static Resolution? Read(string text) =>
        text.Split(Separator) is [var width, var height]
        && int.TryParse(width, NumberStyles.None, CultureInfo.InvariantCulture, out int w) && int.TryParse(height, NumberStyles.None, CultureInfo.InvariantCulture, out int h)
            ? new Resolution(w, h)
            : null;

    public override string ToString() => $"{Width}{Separator}{Height}";
}
