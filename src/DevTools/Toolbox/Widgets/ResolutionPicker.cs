using System.Globalization;
using Zarn.Storage;
using Zarn.UI.Fields;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Lets the player choose how large the picture is. It hides itself, since the game fits any window.</summary>
public sealed class ResolutionPicker : Column
{
    private const string ResolutionKey = "LastResolution";

    private readonly IReadOnlyList<Resolution> _available;
    private readonly Action<Resolution> _set;

    /// <param name="available">What there is to choose from.</param>
    /// <param name="set">Makes the picture so large.</param>
    public ResolutionPicker(IReadOnlyList<Resolution> available, Action<Resolution> set)
    {
        (_available, _set) = (available, set);
        DropdownCustom choice = new(TextStyle.Lead);
        choice.AddOptions(available.Select(static one => new DropdownCustom.OptionData(TextData.Literal($"{one}"))));
        choice.OnValueChanged += OnResolutionChoiceChanged;
        Children = [choice];
        Active = false;
    }

    /// <summary>What was chosen last; absent when nothing was.</summary>
    public static Resolution? LastChosen => Resolution.Read(LiteLocalStorageManager.GetString(ResolutionKey));

    private void OnResolutionChoiceChanged(int selection)
    {
        LiteLocalStorageManager.SaveString(ResolutionKey, $"{_available[selection]}");
        _set(_available[selection]);
    }
}

/// <summary>The size of a picture in pixels.</summary>
public sealed record Resolution(int Width, int Height)
{
    private const char Separator = 'x';

    /// <summary>The resolution of "1920x1080"; absent for anything else.</summary>
    public static Resolution? Read(string text) =>
        text.Split(Separator) is [var width, var height]
        && int.TryParse(width, NumberStyles.None, CultureInfo.InvariantCulture, out int w) && int.TryParse(height, NumberStyles.None, CultureInfo.InvariantCulture, out int h)
            ? new Resolution(w, h)
            : null;

    public override string ToString() => $"{Width}{Separator}{Height}";
}
