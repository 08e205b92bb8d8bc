namespace Zarn.Chat.Screens;

/// <summary>A keyboard that comes up on the screen itself and types like any other. Desktops have none.</summary>
public interface IScreenKeyboard
{
    /// <summary>It comes up.</summary>
    event Action? Opened;

    /// <summary>Raised with the share of the screen's height that it covers, as soon as that is known.</summary>
    event Action<float>? HeightChanged;

    /// <summary>Its key for "done" was pressed.</summary>
    event Action? Confirmed;

    /// <summary>It has gone.</summary>
    event Action? Closed;

    void Open();

    void Close();
}
