using System.Globalization;
using System.Text;
using Zarn.Engine.Devices;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>Loads the program's settings from a file, overrides them by the command line, and saves them.</summary>
public static class ConfigFileHelper
{
    public const string ConfigFileName = "config.ini";

    /// <summary>Raised after a file was read. If it couldn't be read to the end, the settings up to there are valid.</summary>
    public static event Action? OnConfigFileReloaded;

    public static BaseConfig BaseConfig { get; } = new();

    /// <summary>Reads a file. Does nothing when it doesn't exist.</summary>
    public static void LoadConfigFile(string fileName, bool sendEvent)
    {
        if (!File.Exists(fileName))
            return;
        if (Load(fileName))
            EngineLog.Info($"Config file loaded from {fileName}");
        else
            EngineLog.Error($"Config file not loaded to its end: {fileName}");
        if (sendEvent)
            OnConfigFileReloaded?.Invoke();
    }

    /// <summary>Reads settings from the command line: <c>-logFolder /tmp --vrEnabled false</c>.</summary>
    public static void LoadCommandLineArguments() => LoadCommandLineArguments(Environment.GetCommandLineArgs());

    /// <summary>Saves all settings. When that fails, the old file stays.</summary>
    public static bool Save(string fileName)
    {
        try
        {
            using StringWriter text = new(CultureInfo.InvariantCulture);
            BaseConfig.SaveToIni(text);
            string path = Path.GetFullPath(fileName);
            if (File.Exists(path))
                File.SetAttributes(path, FileAttributes.Normal);
            return Folders.Replace(path, Encoding.UTF8.GetBytes(text.ToString()));
        }
        catch (Exception error)
        {
            EngineLog.Exception(error);
            return false;
        }
    }

    /// <summary>The argument after a name is its value, even when it looks like another name.</summary>
    internal static void LoadCommandLineArguments(string[] arguments)
    {
        foreach ((string name, string value) in arguments.Zip(arguments.Skip(1)))
        {
            if (name.StartsWith('-'))
                BaseConfig.SetPropertyValue(name.TrimStart('-').ToLowerInvariant(), value);
        }
    }

    private static bool Load(string fileName)
    {
        try
        {
            return BaseConfig.LoadFromIni(new StreamReader(fileName));
        }
        catch (Exception error)
        {
            EngineLog.Exception(error);
            return false;
        }
    }
}
