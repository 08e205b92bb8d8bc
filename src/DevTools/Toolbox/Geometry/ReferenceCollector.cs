namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>An element that can be found by its id, and where it stood when it was noted.</summary>
public readonly record struct ObjRef(string ScenePath, string Path, ObjectId ID, Element? GameObj);

/// <summary>Finds a scene's elements by their ids. Of two with the same id the later one counts.</summary>
public sealed class ReferenceCollector : Behaviour
{
    private readonly Dictionary<ObjectId, ObjRef> _refs = [];

    public ReferenceCollector(params ReadOnlySpan<ObjRef> refs)
    {
        foreach (ObjRef reference in refs)
            _refs[reference.ID] = reference;
    }

    public Element? GetGameObject(ObjectId id) => _refs.GetValueOrDefault(id).GameObj;
}
