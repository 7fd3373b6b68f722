using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>The place of one effect of the battle pass. The effect itself is borrowed while it is on.</summary>
internal sealed class PassEffect(string name)
{
    private const string EffectsDirectory = "/BattlePass/";

    private SceneItem? _effect;

    public void Set(bool isOn, SceneItem parent)
    {
        if (isOn)
            Activate(parent);
        else
            Push();
    }

    public void Activate(SceneItem parent) =>
        UiEffectManager.SetEffectOnParent(name, EffectsDirectory, parent, ref _effect, resetEffectPosition: true);

    public void Push()
    {
        if (_effect != null)
            UiEffectManager.PushEffect(_effect);
        _effect = null;
    }
}
