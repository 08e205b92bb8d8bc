/*
 * Shows dropdowns for the backend and the pictures' source, and tells a waiting caller when to go
 * on. The constructor fills the lists from local storage and the build's stage, and handlers write
 * each new choice back. Receive takes the caller's completion source, which ProceedToNextStep
 * completes, either from the button or from OnStarted. Receive must therefore come before
 * OnStarted, or the caller is left waiting.
 */
using Zarn.DevTools.Toolbox;
using Zarn.Engine.Scenes;
using Zarn.RemoteAssets;
using Zarn.SceneLoading;
using Zarn.Storage;
using Zarn.UI.Fields;

namespace Zarn.DevTools.Login;

/// <summary>
/// Lets a developer choose the backend before signing in. The choice is saved, but has no effect: this build always uses its own
/// league. The scene leads on by itself at once.
/// </summary>
internal sealed class DevelopperLogin : UISingleton<DevelopperLogin>, ISceneRoot
{
    /// <summary>
    /// The keys under which choices are stored; renaming one loses the choice saved under it.
    /// </summary>
    private const string SpaceKey = "LastSpaceV2", EnvKey = "LastEnv", TessalStageKey = "LastTessalStage", LocationKey = "Zarn_LastLocation";
    private const string UsualStage = "Retail";

    /// <summary>
    /// The position in this list is what gets saved, so reordering the names changes the meaning of
    /// saved choices.
    /// </summary>
    private static readonly string[] _locations = ["No mocks", "Rest of the world", "Europe", "United States"];

    private readonly AssetConfig _assets;
    private readonly DropdownCustom _stageDropdown = new(TextStyle.Body), _environmentDropdown = new(TextStyle.Body), _tessalStageDropdown = new(TextStyle.Body);
    private readonly Button _startButton = new(TextData.Literal("Start"), ButtonKind.Primary);
    private readonly bool _staysOpen;
    /// <summary>
    /// Null until Receive has been given a source; proceeding then only disables the button.
    /// </summary>
    private TaskCompletionSource<bool>? _inputTcs;

    /// <param name="assets">The settings for the game's remote pictures.</param>
    /// <param name="staysOpen">Whether it waits until the button is pressed, so that it can be looked at.</param>
    public DevelopperLogin(AssetConfig assets, bool staysOpen = false)
    {
        (_assets, _staysOpen) = (assets, staysOpen);
        Place = Place.Fill();
        PopulateStageDropdown();
        PopulateOffered();
        _stageDropdown.OnValueChanged += HandleStageValueChanged;
        // Saves the index and not the name, so its meaning depends on the list that the build's
        // stage offers.
        _environmentDropdown.OnValueChanged += static index => LiteLocalStorageManager.SaveInt(EnvKey, index);
        _tessalStageDropdown.OnValueChanged += static index => LiteLocalStorageManager.SaveInt(TessalStageKey, index);
        _startButton.Pressed += ProceedToNextStep;
        Children =
        [
            new Column
            {
                Place = Place.TopCentre(480),
                Gap = 48,
                Children =
                [
                    Choice("Space", _stageDropdown), Choice("Environment", _environmentDropdown), Choice("Tessal stage", _tessalStageDropdown),
                    Choice("Location", MakeLocationDropdown()), Choice("Assets", MakeAssetsDropdown()), _startButton,
                ],
            },
        ];
    }

    /// <summary>The environments that a build of this stage may use.</summary>
    internal static string[] GetAvailableEnv(string stage) => IsReleased(stage) ? [$"{OnlineServiceEnv.prod}"] : Enum.GetNames<OnlineServiceEnv>();

    /// <summary>The backend stages that such a build may use.</summary>
    internal static string[] GetAvailableTessalStage(string stage) => IsReleased(stage) ? [$"{TessalStage.live}"] : Enum.GetNames<TessalStage>();

    /// <summary>Deletes the player's data on this device. Except for the location, the choices made here stay.</summary>
    public static void DeletePlayerData() => LiteLocalStorageManager.Clear();

    /// <summary>
    /// Null data is logged. An object of another type is not, but it leaves no source either.
    /// </summary>
    public void Receive(object? data)
    {
        if (data is null)
            Logger.ErrorLocal(LogCategory.Core, "Developper Login received invalid data");
        _inputTcs = data as TaskCompletionSource<bool>;
    }

    public void ProceedToNextStep()
    {
        _startButton.Interactable = false;
        // Doesn't throw when the source is already completed, so proceeding twice does no harm.
        _inputTcs?.TrySetResult(true);
    }

    /// <summary>
    /// Unless it is to stay open, completes the caller's source first and then removes itself.
    /// </summary>
    protected override void OnStarted()
    {
        base.OnStarted();
        if (_staysOpen)
            return;
        ProceedToNextStep();
        Destroy();
    }

    /// <summary>
    /// Ignores case, so "retail" counts as well. For these two stages, the environment and Tessal
    /// lists have a single entry each.
    /// </summary>
    private static bool IsReleased(string stage) => stage.Equals("PRELIVE", StringComparison.OrdinalIgnoreCase) || stage.Equals(UsualStage, StringComparison.OrdinalIgnoreCase);

    private static Row Choice(string name, DropdownCustom dropdown) =>
        new() { Gap = 32, Across = Align.End, Children = [new LocalizedText(TextData.Literal(name), TextStyle.Small, Palette.TextDiamond3), dropdown] };

    /// <summary>
    /// Replaces the options and selects one without raising OnValueChanged, so filling a list never
    /// saves anything. With a saved index of 3 and a single option, entry 0 is selected, while the
    /// stored 3 stays until somebody chooses anew.
    /// </summary>
    private static void Fill(DropdownCustom dropdown, IEnumerable<string> names, int selected)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(names.Select(static name => new DropdownCustom.OptionData(TextData.Literal(name))));
        // The saved choice may be from another build, whose list was longer.
        dropdown.SetValueWithoutNotify(selected < dropdown.Options.Count ? selected : 0);
    }

    private static DropdownCustom MakeLocationDropdown()
    {
        DropdownCustom dropdown = new(TextStyle.Body);
        Fill(dropdown, _locations, LiteLocalStorageManager.GetInt(LocationKey));
        dropdown.OnValueChanged += static index => LiteLocalStorageManager.SaveInt(LocationKey, index);
        return dropdown;
    }

    private void PopulateStageDropdown()
    {
        string remembered = LiteLocalStorageManager.GetString(SpaceKey, UsualStage);
        // The stage is saved by its identifier, while its name is shown. If several entries share
        // the identifier, the last one is selected; if none matches, the search gives -1, which is
        // raised to 0.
        Fill(_stageDropdown, OnlineConstants.Stages.Select(static stage => stage.Name), Math.Max(0, OnlineConstants.Stages.ToList().FindLastIndex(stage => stage.Stage == remembered)));
    }

    /// <summary>
    /// Both lists follow the build's stage and not the one selected in the first dropdown. Each
    /// call reads the saved indices again.
    /// </summary>
    private void PopulateOffered()
    {
        Fill(_environmentDropdown, GetAvailableEnv(OnlineBuildSettings.Stage), LiteLocalStorageManager.GetInt(EnvKey));
        Fill(_tessalStageDropdown, GetAvailableTessalStage(OnlineBuildSettings.Stage), LiteLocalStorageManager.GetInt(TessalStageKey));
    }

    /// <summary>
    /// The index counts in OnlineConstants.Stages, because the dropdown was filled from it in the
    /// same order.
    /// </summary>
    private void HandleStageValueChanged(int selectedIndex)
    {
        LiteLocalStorageManager.SaveString(SpaceKey, OnlineConstants.Stages[selectedIndex].Stage);
        PopulateOffered();
    }

    /// <summary>
    /// Without a named space in the settings, the dropdown is disabled and shows a single
    /// explanatory entry, with no handler attached.
    /// </summary>
    private DropdownCustom MakeAssetsDropdown()
    {
        DropdownCustom dropdown = new(TextStyle.Body) { Interactable = _assets.NamedCdnSpace is not null };
        if (_assets.NamedCdnSpace is { } space)
        {
            // The enum value serves as the list index here and is cast back below, which holds
            // only while the values run from 0 without gaps.
            Fill(dropdown, Enum.GetNames<AssetCdnSpace>(), (int)space);
            // Changes the settings object given to the constructor; unlike the other choices, this
            // one isn't written to local storage here.
            dropdown.OnValueChanged += index => _assets.NamedCdnSpace = (AssetCdnSpace)index;
        }
        else
        {
            Fill(dropdown, ["Option not available"], 0);
        }
        return dropdown;
    }
}
