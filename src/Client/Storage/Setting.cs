using Zarn.Engine;

namespace Zarn.Storage;

/// <summary>Something that the player can switch on and off. It stores itself, and whoever obeys it follows it.</summary>
public sealed class Setting : ILive<bool>
{
    private readonly string _key;
    private readonly bool _isOnAtFirst;

    internal Setting(string key, bool isOnAtFirst) => (_key, _isOnAtFirst) = (key, isOnAtFirst);

    public event Action? Changed;

    public bool IsOn
    {
        get => LiteLocalStorageManager.GetBool(_key, _isOnAtFirst);
        set
        {
            LiteLocalStorageManager.SaveBool(_key, value);
            Guard.Raise(Changed);
        }
    }

    bool ILive<bool>.Value => IsOn;
}
