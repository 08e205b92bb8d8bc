namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>A behaviour with a name, under which tools list it. The game doesn't use the name.</summary>
public interface INamedBehaviour
{
    string? ScriptName { get; set; }
}

/// <summary>The base of such behaviours, for elements that have several of the same type.</summary>
public abstract class NamedBehaviour : Behaviour, INamedBehaviour
{
    public string? ScriptName { get; set; }
}
