using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.View.Effects;
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The badge of a warlord's synergy. While its tooltip is open, the affected units are highlighted.</summary>
public sealed class WarlordSynergyElement : SceneNode
{
    // From the blueprint.
    private WarlordSynergyImage synergyImage = null!;
    private BoxCollider elementCollider = null!;
    private Animator _synergyAnimator = null!;
    private HintSource hintSource = null!;

    private readonly SkillDescriptionCreator _descriptionCreator = new(new ConfigLocalizationService());
    private WarlordHighlight? _highlight;

    /// <summary>The warlord's synergy.</summary>
    public WarlordSynergyData? Data { get; private set; }

    /// <param name="synergyController">Null outside battles, where no units can be highlighted.</param>
    public void Init(
        ISynergyController? synergyController, ISynergyEffectController? synergyEffectController,
        WarlordSynergyData warlordSynergyData, ArmySide armySide)
    {
        SetUnitsHighlighted(false);
        Data = warlordSynergyData;
        _highlight = synergyController == null || synergyEffectController == null
            ? null
            : new(synergyController, synergyEffectController, armySide);
        synergyImage.ShowSkill(warlordSynergyData.WarlordSynergySkillData[0].Name);
    }

    public void SetSynergyColor(bool setActive) => synergyImage.SetSynergyColor(setActive);

    public void AnimateActivateSynergy() => _synergyAnimator.Play(SynergyElement.SynergyActivation);

    /// <summary>Returns whether a world position of the window camera is inside the element.</summary>
    public bool Collided(Vector3 globalPos) => MyUtil.Collided(elementCollider, globalPos);

    /// <summary>Highlights the units that the warlord's skill currently affects.</summary>
    public void SetUnitsHighlighted(bool setHighlighted) => _highlight?.Set(setHighlighted);

    protected override void OnCreated() => hintSource
        .SetModelProvider<HintResourceView, HintTitleTextModel>(ProvideHintModel)
        .SetOnStartShow(() => ShowInfo(true))
        .SetOnStartHide(() => ShowInfo(false))
        .SetCondition(Condition);

    /// <summary>The tooltip can be opened even if a tutorial masks the screen.</summary>
    private bool Condition() => Data != null && !BattleMonsterInfo.IsInstantiatedAndShown()
        && (HintSource.PointerIsNotMasked() || Locator.GetService<ITutorialController>()?.IsTutorialActive == true);

    private HintTitleTextModel? ProvideHintModel() => Data == null ? null : new(
        BattleWarlordsDataHelper.GetBattleWarlordById(Data.WarlordId).GetName(),
        MiniEventUtils.ConvertColorStringFromWdgtToCnvs(_descriptionCreator.Localize(Data)));

    private void ShowInfo(bool show)
    {
        _synergyAnimator.Play(show ? SynergyElement.SynergyInfoOn : SynergyElement.SynergyInfoOff);
        SetUnitsHighlighted(show);
    }
}
