namespace Zarn.Engine.Sound;

/// <summary>Plays sounds by their names. An unknown name is silence, never an error.</summary>
public interface ISounds
{
    /// <summary>Plays a sound that belongs to an element. A single one plays out when the element goes, a loop stops with it.</summary>
    void Post(string name, Element on);

    /// <summary>Stops a sound of an element at once.</summary>
    void Stop(string name, Element on);

    /// <summary>Chooses the music of a group of states. Setting the current state again changes nothing.</summary>
    void SetState(string group, string state);

    /// <summary>Sets a volume, "MusicVolume" or "SfxVolume", from 0 to 100.</summary>
    void SetParameter(string name, float value);
}
