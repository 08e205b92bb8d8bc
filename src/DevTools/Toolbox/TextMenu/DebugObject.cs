using System.Reflection;

namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>A watch list for components of any type.</summary>
public interface IDebugObject;

/// <summary>Components of one type, with the names of the fields and properties that are watched.</summary>
public sealed class DebugObject<T> : IDebugObject
{
    private readonly List<MemberInfo> _fields = [];
    private readonly List<T> _debuggedComponents;

    public DebugObject() : this(new List<T>()) { }

    /// <param name="capacity">The initial capacity.</param>
    public DebugObject(int capacity) : this(new List<T>(capacity)) { }

    /// <summary>Uses the list itself, so components that are added to it later are included.</summary>
    public DebugObject(List<T> componentToDebug) => _debuggedComponents = componentToDebug;

    /// <summary>Uses a copy of the components.</summary>
    public DebugObject(IEnumerable<T> componentToDebug) : this(new List<T>(componentToDebug)) { }

    public void AddDebuggedComponent(T component) => _debuggedComponents.Add(component);

    /// <summary>Returns whether the component was in the list.</summary>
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

    /// <summary>The index of a watched field, or -1.</summary>
    public int FindWatch(string fieldName) => _fields.FindIndex(field => field.Name == fieldName);
}
