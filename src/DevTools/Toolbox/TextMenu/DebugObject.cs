using System.Reflection;

namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>A watch list, whatever type its components have.</summary>
public interface IDebugObject;

/// <summary>Components of one type, and which of their public fields and properties are watched.</summary>
public sealed class DebugObject<T> : IDebugObject
{
    private readonly List<MemberInfo> _fields = [];
    private readonly List<T> _debuggedComponents;

    public DebugObject() : this(new List<T>()) { }

    /// <param name="capacity">For how many components there is room from the start.</param>
    public DebugObject(int capacity) : this(new List<T>(capacity)) { }

    /// <summary>Shares the list with its owner: what he adds is debugged too.</summary>
    public DebugObject(List<T> componentToDebug) => _debuggedComponents = componentToDebug;

    /// <summary>Copies the components that there are now.</summary>
    public DebugObject(IEnumerable<T> componentToDebug) : this(new List<T>(componentToDebug)) { }

    public void AddDebuggedComponent(T component) => _debuggedComponents.Add(component);

    /// <summary>Whether there was one to remove.</summary>
    public bool RemoveDebuggedComponent(T component) => _debuggedComponents.Remove(component);

    public void ClearComponentList() => _debuggedComponents.Clear();

    public void AddWatch(string fieldName)
    {
        if (FindWatch(fieldName) >= 0)
            EngineLog.Error($"[Debug Controller] Trying to add a watch on the field with name {fieldName} inside the component of type {typeof(T).Name} but the field is already being watched");
        else if (typeof(T).GetMembers().FirstOrDefault(member => member is FieldInfo or PropertyInfo && member.Name == fieldName) is { } field)
            _fields.Add(field);
        else
            EngineLog.Error($"[Debug Controller] Trying to add a watch on the field with name {fieldName} inside the component of type {typeof(T).Name} but the field doesn't exists");
    }

    public void RemoveWatch(string fieldName)
    {
        int index = FindWatch(fieldName);
        if (index >= 0)
            _fields.RemoveAt(index);
        else
            EngineLog.Error($"[Debug Controller] Couldn't find the field with name {fieldName} inside component of type {typeof(T).Name}");
    }

    /// <summary>Its place among the watched ones, or -1.</summary>
    public int FindWatch(string fieldName) => _fields.FindIndex(field => field.Name == fieldName);
}
