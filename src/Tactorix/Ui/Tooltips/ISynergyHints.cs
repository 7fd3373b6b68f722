using Tactorix.Battle.Data.Synergies;
using Tactorix.Foundation.Async;

namespace Tactorix.Ui.Tooltips;

/// <summary>Tooltips about synergies, beside widgets. Each promise resolves when its tooltip has closed.</summary>
public interface ISynergyHints
{
    IPromise ShowBattleSynergyHint(SceneNode origin, SynergyExportData synergy);

    IPromise ShowBattleWarlordSynergyViewHint(SceneNode origin, WarlordSynergyData warlordSynergy);

    void Hide();
}
