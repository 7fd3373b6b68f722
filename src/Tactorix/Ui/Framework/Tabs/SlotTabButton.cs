using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.Tabs;

/// <summary>A tab with a name and a look of its own for each of three states.</summary>
public sealed class SlotTabButton : SceneNodeExt
{
    // From the blueprint: the item shown in each state, and its name label.
    private SceneItem ChosenContainer = null!, EnableContainer = null!, LockedContainer = null!;
    private LabelWidget ChosenName = null!, EnableName = null!, LockedName = null!;

    private Action? _onSelect;

    public enum State
    {
        Chosen = 0,
        Enable = 1,
        Locked = 2,
    }

    public void Init(Action? onSelect) => _onSelect = onSelect;

    public void SetState(State state)
    {
        ChosenContainer.SetActive(state == State.Chosen);
        EnableContainer.SetActive(state == State.Enable);
        LockedContainer.SetActive(state == State.Locked);
    }

    public void SetNames(string localizedName)
    {
        Localization.Localize(ChosenName, localizedName);
        Localization.Localize(EnableName, localizedName);
        Localization.Localize(LockedName, localizedName);
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(this, () => _onSelect?.Invoke());
}
