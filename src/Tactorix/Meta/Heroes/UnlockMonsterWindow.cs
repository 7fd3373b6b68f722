/*
 * Runs the presentation of a new friend, from filling the texts, stats and hints to letting the
 * player close the window. Showing starts with closing blocked, then loads the figure and lets it
 * cheer. The end of the cheering, or a time limit, starts the unlock effect, whose end calls
 * EnableCloseButton. Until then Close does nothing. The monster field feeds each step, so it is
 * set before them.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Units;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Meta.Results;
using Tactorix.Player.Army;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Meta.Heroes;

/// <summary>Presents a friend whom the player has just got. It can be closed once the friend has cheered.</summary>
public sealed class UnlockMonsterWindow : WindowScriptCore<UnlockMonsterWindow>
{
    private const string UnlockEffect = "NewLayer.UnlockMonsterFX";
    private const float LongestPreview = 5; // seconds; a figure that doesn't come must not lock the player in

    // From the blueprint.
    private CanvasText _monsterName = null!, _monsterRarity = null!;
    private CNVSButtonListener _okButtonListener = null!;
    private UnlockMonsterRaceClassElement _race = null!, _class = null!;
    private HintSource _infoHint = null!, _raceHint = null!, _classHint = null!;
    private List<MonsterStatItemCNVS> _monsterStatList = [];
    private MonsterMightItemCNVS _mightStat = null!;
    private SkillControllerCNVS _skillController = null!;
    private AnimatedMonster _animatedMonster = null!;
    private RectTransform _animatedMonsterRectTransform = null!;
    private UnlockMonsterVisualHelper _visualHelper = null!;
    private UnlockMonsterBigPresets _monsterBigPresets = null!;
    private MeshGradient _gradientTop = null!, _gradientBot = null!, _gradientfadeTop = null!, _gradientfadeBot = null!;
    private Animator _animator = null!;

    private bool _canClose;
    private MonsterData _monsterData = null!;
    /// <summary>
    /// The object in _cheered also identifies the current presentation: handlers compare against it
    /// to tell whether a newer friend has taken over.
    /// </summary>
    private Deferred? _hidden, _cheered;

    public override WindowType UIType => WindowType.CNVS;

    /// <summary>
    /// Marks the friend as presented. While such windows are not unlocked yet, only <paramref name="onHideAction"/> runs, at once.
    /// </summary>
    /// <param name="onCloseAction">Runs when the player closes the window, before it has gone.</param>
    public static void TryShowUnlockMonsterWindow(
        MonsterData monsterData, Action? onHideAction = null, Action? onCompleteShow = null, Action? onCloseAction = null)
    {
        UserArmyModule.instance.NeedToShowUnlockMonsters.Remove(monsterData.monsterId);
        if (Constants.unlock_monster_unlock)
            instance.ShowUnlockMonsterWindow(monsterData, onHideAction, onCompleteShow, onCloseAction);
        else
            onHideAction?.Invoke();
    }

    public void ShowUnlockMonsterWindow(MonsterData monsterData, Action? onHideAction, Action? onCompleteShow, Action? onCloseAction)
    {
        AudioLibrary.GameUiSounds.NewUnitUnlocked();
        _monsterData = monsterData;
        // The close action has to come before Close, which clears _canClose. Taps that come too
        // early, or again while the window hides, run neither.
        ButtonEventListener.SetFunctionToButton(_okButtonListener, () =>
        {
            if (_canClose)
                onCloseAction?.Invoke();
            Close();
        });
        _infoHint.SetModelProvider<HintAttributeView, HintAttributeModel>(CreateModel);
        _raceHint.SetModelProvider<HintSynergyView, HintCompletedWindowSynergyModel>(() => CreateSynergyModel(_race));
        _classHint.SetModelProvider<HintSynergyView, HintCompletedWindowSynergyModel>(() => CreateSynergyModel(_class));
        SetButtons(false);
        ShowStats();
        ShowNameAndRarity();
        // The argument is evaluated before the assignment, so End belongs to the deferred of the
        // previous showing, not to the one returned here. A null onHideAction simply adds nothing.
        _hidden = ResultWindows.Show(NAME, hideOthers: false, onCompleteShow, _hidden.End + onHideAction);
        LoadPicture();
    }

    public void SetButtons(bool isActive) => _canClose = _infoHint.Enabled = _raceHint.Enabled = _classHint.Enabled = isActive;

    /// <summary>The unlock effect calls it at its end.</summary>
    public void EnableCloseButton() => SetButtons(true);

    public void Close()
    {
        if (!_canClose)
            return;
        // Cleared before hiding, so that a second call returns at the check above.
        SetButtons(false);
        WindowManager.HideWindow(NAME);
    }

    public override void Dispose()
    {
        base.Dispose();
        _animatedMonster.UnloadAnimation();
    }

    private static HintCompletedWindowSynergyModel? CreateSynergyModel(UnlockMonsterRaceClassElement element) =>
        element.RaceClass.GetWholeSynergy() is { } synergy ? new(synergy) : null;

    private HintAttributeModel CreateModel() => new(_monsterData, useFoil: false);

    private void LoadPicture()
    {
        var id = UnlockMonsterBigPresets.GetAnimationId(_monsterData);
        _monsterBigPresets.GetMonsterPresetById(id)?.ApplyTo(_animatedMonsterRectTransform);
        var earlier = _cheered;
        var cheered = _cheered = new();
        // The field already holds the new deferred at this point. If the earlier handler runs now,
        // it finds another object in _cheered and doesn't play the effect for the wrong friend.
        earlier.End(); // the previous friend's cheering no longer matters
        cheered.Surely(this, LongestPreview).Done(() =>
        {
            if (cheered == _cheered)
                _animator.Play(UnlockEffect, layer: 1);
        });
        // Comes last, so that the deferred and its handler are in place however soon the figure is
        // ready and StartMonsterPreview runs.
        _animatedMonster.Init(id, StartMonsterPreview);
    }

    private void StartMonsterPreview() => _animatedMonster.AnimateVictory(loop: false).Always(_cheered.End);

    /// <summary>
    /// A race or class without an entry in the visual tables makes the badges throw here, which is
    /// before the window is shown.
    /// </summary>
    private void ShowStats()
    {
        _mightStat.Init(_monsterData);
        _monsterStatList.ForEach(row => row.Init(_monsterData, useFoil: false));
        _skillController.InitSkill(_monsterData);
        _race.Init(_monsterData, isRace: true, needColoredName: true);
        _class.Init(_monsterData, isRace: false, needColoredName: true);
    }

    private void ShowNameAndRarity()
    {
        var rarity = _monsterData.rarity;
        Localization.Localize(_monsterName, _monsterData.GetName());
        // The text key is built from the enum name: a rarity called Epic would give
        // "#rarity_epic". Invariant lowering keeps the key the same in every system language.
        Localization.Localize(_monsterRarity, "#rarity_" + rarity.ToString().ToLowerInvariant());
        _monsterRarity.Color = RarityColorsController.GetLabelColor(rarity);
        // The top gradient of each pair comes first and so supplies the key times for both: it
        // needs four colour keys in the first pair and two in the fading one.
        _visualHelper.Paint(rarity, [_gradientTop, _gradientBot], [_gradientfadeTop, _gradientfadeBot]);
    }
}
