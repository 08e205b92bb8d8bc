namespace Zarn.Chat.Screens;

/// <summary>An on-screen keyboard, which types like a real one. Desktops have none.</summary>
public interface IScreenKeyboard
{
    /// <summary>Raised when it appears.</summary>
    event Action? Opened;

    /// <summary>Raised with the share of the screen's height that it covers, once that is known.</summary>
    event Action<float>? HeightChanged;

    /// <summary>Raised when its "done" key is pressed.</summary>
    event Action? Confirmed;

    /// <summary>Raised when it has disappeared.</summary>
    event Action? Closed;

    void Open();

    void Close();
}
