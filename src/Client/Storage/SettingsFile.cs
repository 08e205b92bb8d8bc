using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine.Devices;

namespace Zarn.Storage;

/// <summary>Reads the settings files that come with the program, in content/settings.</summary>
public static class SettingsFile
{
    /// <summary>The content of a file; null when it can't be read, which is logged.</summary>
    public static T? Read<T>(string name) where T : class
    {
        try
        {
            return JsonHelper.ParseJson<T>(File.ReadAllText(Path.Combine(Folders.Content, "settings", name)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Logger.ErrorLocal(LogCategory.Core, "{0} can't be read, defaults are used: {1}", name, error.Message);
            return null;
        }
    }
}
