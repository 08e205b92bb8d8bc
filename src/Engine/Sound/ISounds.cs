namespace Zarn.Engine.Sound;

/// <summary>Plays sounds by their names. An unknown name plays nothing and is no error.</summary>
public interface ISounds
{
    /// <summary>
    /// Plays a sound that belongs to an element. When the element is hidden, a loop stops, but a single sound plays to its end.
    /// </summary>
    void Post(string name, Element on);

    /// <summary>Stops a sound of an element at once.</summary>
    void Stop(string name, Element on);

    /// <summary>Sets the state of a group, which decides the music. Setting the same state again changes nothing.</summary>
    void SetState(string group, string state);

    /// <summary>Sets a volume, "MusicVolume" or "SfxVolume", from 0 to 100.</summary>
    void SetParameter(string name, float value);
}
