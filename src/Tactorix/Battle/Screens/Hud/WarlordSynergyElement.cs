using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Effects;
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Foundation.Util;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>Shows that an army's host has a synergy of his own. While its tooltip is open, those whom it reaches glow.</summary>
public sealed class WarlordSynergyElement : SceneNode
{
    // From the blueprint.
    public WarlordSynergyImage synergyImage = null!;
    public BoxCollider elementCollider = null!;
    public Animator _synergyAnimator = null!;
    public HintSource hintSource = null!;

    private readonly SkillDescriptionCreator _descriptionCreator = new(new ConfigLocalizationService());
    private WarlordHighlight? _highlight;

    /// <summary>What the host does.</summary>
    public WarlordSynergyData? Data { get; private set; }

    /// <param name="synergyController">Null outside battles, where nobody can glow.</param>
    public void Init(ISynergyController? synergyController, ISynergyEffectController? synergyEffectController, WarlordSynergyData warlordSynergyData, ArmySide armySide)
    {
        SetUnitsHighlighted(false);
        Data = warlordSynergyData;
        _highlight = synergyController == null || synergyEffectController == null ? null : new(synergyController, synergyEffectController, armySide);
        synergyImage.ShowSkill(warlordSynergyData.WarlordSynergySkillData[0].Name);
    }

    public void SetSynergyColor(bool setActive) => synergyImage.SetSynergyColor(setActive);

    public void AnimateActivateSynergy() => _synergyAnimator.Play(SynergyElement.SynergyActivation);

    /// <summary>Whether a point of the windows' world lies on it.</summary>
    public bool Collided(Vector3 globalPos) => MyUtil.Collided(elementCollider, globalPos);

    /// <summary>Lets those glow whom the host's skills reach now.</summary>
    public void SetUnitsHighlighted(bool setHighlighted) => _highlight?.Set(setHighlighted);

    protected override void OnCreated() => hintSource
        .SetModelProvider<HintResourceView, HintTitleTextModel>(ProvideHintModel)
        .SetOnStartShow(() => ShowInfo(true))
        .SetOnStartHide(() => ShowInfo(false))
        .SetCondition(Condition);

    /// <summary>A tutorial's mask does not keep this tooltip closed.</summary>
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
