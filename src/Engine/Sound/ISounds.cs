namespace Zarn.Engine.Sound;

/// <summary>Plays sounds by their names. An unknown name is silence, never an error.</summary>
public interface ISounds
{
    /// <summary>Plays a sound that belongs to an element.</summary>
    void Post(string name, Element on);
}
