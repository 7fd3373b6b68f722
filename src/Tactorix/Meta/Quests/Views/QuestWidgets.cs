using Tactorix.Assets.Sounds.Library;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Quests.Views;

/// <summary>Stretches a bar of widgets, always from the size that it had at first.</summary>
public sealed class QuestBarScaler : SceneNode
{
    public List<Widget> scaleElements = [];
    public List<Transform> positionElements = [];

    private int[]? defaultWidth;
    private float[]? defaultPosition;

    public void TryInit()
    {
        defaultWidth ??= [.. scaleElements.Select(widget => widget.Width)];
        defaultPosition ??= [.. positionElements.Select(element => element.LocalPosition.X)];
    }

    public void SetScale(float scale)
    {
        TryInit();
        foreach (var (widget, width) in scaleElements.Zip(defaultWidth!))
            widget.Width = (int)MathF.Round(width * scale);
        foreach (var (element, x) in positionElements.Zip(defaultPosition!))
            element.LocalPosition = element.LocalPosition with { X = x * scale };
    }
}

/// <summary>A pop-up that offers to exchange a quest. Only its close button works.</summary>
public sealed class QuestRefreshElement : SceneNodeExt
{
    public SceneItem closeButton = null!;
    public ChangeStateButton refreshButton = null!;

    public IQuestData? Data { get; private set; }

    public Action? OnRefreshed { get; private set; }

    public void ShowRefresh(IQuestData quest, Action? onRefreshed)
    {
        AudioLibrary.TechUiSounds.WindowAppear();
        Data = quest;
        OnRefreshed = onRefreshed;
        Owner.SetActive(true);
    }

    public void OnClose() => Owner.SetActive(false);

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(closeButton, OnClose);
}

/// <summary>Marks a quest's row for testers.</summary>
/// <remarks>Not used yet. For a tester's list of quests.</remarks>
public sealed class CheatQuestItem : SceneNodeExt;
