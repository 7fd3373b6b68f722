using Tactorix.Events;

namespace Tactorix.Battle.Screens.Hud;

/// <param name="Message">May contain colour markup of widgets.</param>
public sealed record TickerMessageData(string Message, TickerMessageType MessageType);

public enum TickerMessageType
{
    ParticipantLose = 0,
    ThreeStarUnitGrade = 1,
    GeneralStarUnitGrade = 2,
}

/// <summary>A line of news.</summary>
public sealed class TickerItem : SceneNode
{
    private const int PIXEL_LENGTH_ADJUST = 15;

    // From the blueprint.
    public CanvasText message = null!;
    public SceneItem starSerieContainer = null!;
    public SceneItem generalStarContainer = null!;

    public void Init(TickerMessageData messageData)
    {
        message.Text = MiniEventUtils.ConvertColorStringFromWdgtToCnvs(messageData.Message);
        starSerieContainer.SetActive(messageData.MessageType == TickerMessageType.ThreeStarUnitGrade);
        generalStarContainer.SetActive(messageData.MessageType == TickerMessageType.GeneralStarUnitGrade);
        LayoutTools.Rebuild((RectTransform)Transform); // its length is needed immediately
    }

    /// <summary>Width in world units, including a margin.</summary>
    public int GetLength()
    {
        var length = LayoutTools.RelativeBounds(Transform, (RectTransform)Transform).Size.X * Transform.LossyScale.X;
        return (int)length + PIXEL_LENGTH_ADJUST;
    }
}
