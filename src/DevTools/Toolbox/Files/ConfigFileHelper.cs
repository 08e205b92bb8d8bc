using System.Globalization;
using System.Text;
using Zarn.Engine.Devices;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>The settings of this program: read from a file, overruled by the command line, written back.</summary>
public static class ConfigFileHelper
{
    public const string ConfigFileName = "config.ini";

    /// <summary>Raised after a file was read, also when only a part of it could be: that part holds.</summary>
    public static event Action? OnConfigFileReloaded;

    public static BaseConfig BaseConfig { get; } = new();

    /// <summary>Reads a file. One that doesn't exist changes nothing.</summary>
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

    /// <summary>Takes settings from the command line: <c>-logFolder /tmp --vrEnabled false</c>.</summary>
    public static void LoadCommandLineArguments() => LoadCommandLineArguments(Environment.GetCommandLineArgs());

    /// <summary>Writes all settings. When that fails, the old file is still there.</summary>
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

    /// <summary>What follows a name is its value, even when it looks like a name itself.</summary>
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
