/*
 * Tests how settings travel between ini text, command line and the properties marked with Config
 * attributes. LoadFromIni and SaveToIni are tried on in-memory text, ConfigFileHelper on real
 * files in a temporary folder that each test gets and deletes. ConfigFileHelper keeps its
 * configuration and its event in static members, so the order of calls in the command line test
 * matters.
 */
using System.ComponentModel;
using System.Globalization;
using Zarn.DevTools.Toolbox.Files;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class ConfigFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("zarn-config-").FullName;

    private string ConfigFile => Path.Combine(_folder, ConfigFileHelper.ConfigFileName);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Keys and booleans ignore case. "2" is no boolean, so VREnabled keeps its default of true. In
    /// the last case neither the line with two equals signs nor the bracketed one registers
    /// logFolder; otherwise the closing "logFolder =" would be a duplicate and loading would return
    /// false.
    /// </summary>
    [Theory]
    [InlineData("LogFolder = /data/logs ; where logs go", "/data/logs", true)]
    [InlineData("vrenabled=No", "", false)]
    [InlineData("VREnabled = FALSE", "", false)]
    [InlineData("VREnabled = 2", "", true)]
    [InlineData("logFolder = a=b\n[logFolder = a]\n [Log]\nunknown = 1\nlogFolder =", "", true)]
    public void Settings_are_read_and_everything_else_is_passed_over(string text, string logFolder, bool vrEnabled)
    {
        BaseConfig config = new();
        Assert.True(config.LoadFromIni(new StringReader(text)));
        Assert.Equal((logFolder, vrEnabled), (config.LogFolder, config.VREnabled));
    }

    [Fact]
    public void A_key_that_comes_twice_ends_the_reading()
    {
        BaseConfig config = new();
        Assert.False(config.LoadFromIni(new StringReader("logFolder = first\nLOGFOLDER = second\nvrEnabled = no")));
        // Duplicates are found regardless of case. What was read before the second key stays, and
        // vrEnabled = no behind it is never reached.
        Assert.Equal(("first", true), (config.LogFolder, config.VREnabled));
    }

    [Fact]
    public void Settings_are_written_by_category_with_their_descriptions()
    {
        // A fixed line ending lets the literal below match on every platform.
        StringWriter text = new(CultureInfo.InvariantCulture) { NewLine = "\n" };
        new BaseConfig { LogFolder = "logs" }.SaveToIni(text);
        Assert.StartsWith(
            "\n[Log]\nLogFolder = logs; Default()\t ; \n\n[VR]\nTunnelEffectEnabled = True; Default(True)\t ; whether tunnel vision is enabled or not\nVREnabled = True; ",
            text.ToString(),
            StringComparison.Ordinal);
    }

    [Fact]
    public void Values_of_every_type_come_back_and_those_that_do_not_fit_change_nothing()
    {
        WindowConfig saved = new() { Size = new IntVector2(1280, 720), Frames = 60, Scale = 1.5f, Day = DayOfWeek.Friday };
        StringWriter text = new(CultureInfo.InvariantCulture);
        saved.SaveToIni(text);
        WindowConfig read = new();
        Assert.True(read.LoadFromIni(new StringReader(text.ToString())));
        Assert.Equal((saved.Size, saved.Frames, saved.Scale, saved.Day), (read.Size, read.Frames, read.Scale, read.Day));

        // Loading reports success although two values cannot be parsed: frames stays 60, not its
        // default 30, and size stays 1280x720. The day does change: the number 3 turns Friday into
        // Sunday, the zero value of the enum, not into Wednesday.
        Assert.True(read.LoadFromIni(new StringReader("frames = many\nsize = 1xa\nscale = 2\nday = 3")));
        Assert.Equal((saved.Size, 60, 2f, DayOfWeek.Sunday), (read.Size, read.Frames, read.Scale, read.Day));
    }

    /// <summary>
    /// The separator is a lower-case x; a wrong separator or a third part gives 0, 0 instead of an
    /// exception.
    /// </summary>
    [Theory]
    [InlineData("1280x720", 1280, 720)]
    [InlineData("1280X720", 0, 0)]
    [InlineData("1280x720x1", 0, 0)]
    public void A_pair_has_exactly_two_parts(string text, int x, int y) =>
        Assert.Equal(new IntVector2(x, y), IntVector2.ConvertToIntVector2(text));

    [Fact]
    public void Command_line_values_override_the_file_and_are_saved_in_it()
    {
        ConfigFileHelper.LoadCommandLineArguments("program -logFolder /tmp --VREnabled false -logConfig".Split(' '));
        File.WriteAllText(ConfigFile, "old");
        // Save has to replace an existing file even if it is read-only, while a path that is a
        // folder makes it return false rather than throw.
        File.SetAttributes(ConfigFile, FileAttributes.ReadOnly);
        Assert.True(ConfigFileHelper.Save(ConfigFile));
        Assert.False(ConfigFileHelper.Save(_folder));

        // These values differ from the saved ones, so the final assertion can tell them apart:
        // /tmp and false come from the first command line by way of the file.
        ConfigFileHelper.LoadCommandLineArguments("program -logFolder elsewhere -vrEnabled yes".Split(' '));
        int reloaded = 0;
        void Count() => reloaded++;
        ConfigFileHelper.OnConfigFileReloaded += Count;
        // Two loads ask for the event but the count ends at 1, as this file does not exist.
        ConfigFileHelper.LoadConfigFile(Path.Combine(_folder, "missing.ini"), sendEvent: true);
        ConfigFileHelper.LoadConfigFile(ConfigFile, sendEvent: true);
        ConfigFileHelper.OnConfigFileReloaded -= Count;

        BaseConfig config = ConfigFileHelper.BaseConfig;
        Assert.Equal(("/tmp", false, "", 1), (config.LogFolder, config.VREnabled, config.LogConfig, reloaded));
    }

    /// <summary>
    /// Has one property for each kind of conversion: pair, integer, fraction and enum. Category,
    /// default and description are each left out somewhere, so saving must cope without them.
    /// </summary>
    private sealed class WindowConfig : ConfigINI
    {
        [Config("size"), Category("Window")]
        public IntVector2 Size { get; set; }

        [Config("frames"), DefaultValue(30)]
        public int Frames { get; set; }

        [Config("scale"), Category("Window"), Description("of texts")]
        public float Scale { get; set; }

        [Config("day")]
        public DayOfWeek Day { get; set; }
    }
}
