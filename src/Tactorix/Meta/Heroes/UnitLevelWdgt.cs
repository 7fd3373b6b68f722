using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Board;
using Tactorix.Match;
using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Meta.Heroes;

/// <summary>A monster's promotion as a number, in widgets.</summary>
public sealed class UnitLevelWdgt : UnitLevelBase
{
    // From the blueprint.
    private LabelWidget levelText = null!;
    private bool useFightEffect;

    /// <summary>Shows the monster as the match has it.</summary>
    public void Init(MonsterData monster, IModeDataProvider mode) =>
        Init(monster.promote_num.ToString(CultureInfo.InvariantCulture), monster.IsFoiled && mode.UseFoil());

    public override string GetFoilEffectName() => UiEffectManager.FoilEffectWdgtName;

    public override void SetLevelText(string text) => levelText.Text = text;

    public override void UpdateFoilEffect(bool isFoiled)
    {
        base.UpdateFoilEffect(isFoiled);
        Foil.Item.Live()?.Get<FoilAdjuster>().Live()?.ApplySettings(useFightEffect); // not kept: the pool may lend another copy next time
    }
}
