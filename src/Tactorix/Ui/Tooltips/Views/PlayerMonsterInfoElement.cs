/*
 * Shows one place of an army, either empty or with its monster. Init can be called again for
 * another monster, so it sets the active state of the optional parts both ways instead of relying
 * on how they were left. The mode provider decides whether synergies, promotes, foil and equipment
 * are shown, and a missing provider lets them all through.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Match;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Ui.Tooltips.Views;

/// <summary>One place of an army, with as much of its monster as the mode counts.</summary>
public sealed class PlayerMonsterInfoElement : SceneNode
{
    // From the blueprint. The last star is that of the highest grade.
    private readonly List<SceneItem> starElements = [];
    private CanvasText nameText = null!;
    private RaceClassElement raceElement = null!, classElement = null!;
    private AnimatedCNVSMonster monsterAnimation = null!;
    private SceneItem emptyMonsterContainer = null!, regularMonsterContainer = null!, levelContainer = null!, magicEquipIcon = null!;
    private UnitLevel _levelLabel = null!;

    /// <param name="monster">Null shows the empty place.</param>
    /// <param name="modeProvider">Null outside of matches, where everything counts.</param>
    public void Init(IHandMonster? monster, IModeDataProvider? modeProvider)
    {
        // The two containers are switched as opposites. For an empty place the rest keeps its old
        // content, hidden with the regular container.
        emptyMonsterContainer.SetActive(monster == null);
        regularMonsterContainer.SetActive(monster != null);
        if (monster == null)
            return;
        var data = monster.MonsterData;
        // With no provider the left side is null, which differs from No, so synergies are shown.
        // The comparisons with false below work alike: null passes as allowed.
        var hasSynergies = modeProvider?.GetSynergyToUse() != SynergyType.No;
        raceElement.Owner.SetActive(hasSynergies);
        classElement.Owner.SetActive(hasSynergies);
        raceElement.Init(data.race, locked: false, isFaded: false);
        classElement.Init(data.monsterClass, locked: false, isFaded: false);
        monsterAnimation.SetAnimation(data.GetAnimationInfo().GetAnimationName(), showAnimated: true, manualShow: false);
        levelContainer.SetActive(modeProvider?.UsePromotes() != false);
        if (levelContainer.ActiveSelf)
            _levelLabel.Init(HintContents.Text(data.promote_num), data.IsFoiled && modeProvider?.UseFoil() != false);
        nameText.Text = data.GetName();
        nameText.Color = RarityColorsController.Instance.Live()?.GetLetterColor(data.rarity) ?? Color.White;
        magicEquipIcon.SetActive(modeProvider?.UseEquip() != false && data.EquippedItems.Any(item => item is MagicEquipData));
        var grade = monster.GetGrade();
        // The highest grade lights its own star alone, lower grades light one star per grade. With
        // 4 stars, grade 2 lights indexes 0 and 1, while grade 4 lights just index 3. Grade 0
        // lights none.
        for (var i = 0; i < starElements.Count; i++)
            starElements[i].SetActive(i == grade - 1 || (grade < starElements.Count && i < grade));
    }
}
