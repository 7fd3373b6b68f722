using Tactorix.Events;

namespace Tactorix.Battle.Screens.Hud;

/// <param name="Message">With the colour marks of widgets.</param>
public sealed record TickerMessageData(string Message, TickerMessageType MessageType);

public enum TickerMessageType
{
    ParticipantLose = 0,
    ThreeStarUnitGrade = 1,
    GeneralStarUnitGrade = 2,
}

/// <summary>One line of news.</summary>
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
        LayoutTools.Rebuild((RectTransform)Transform); // its length is asked for at once
    }

    /// <summary>In units of the world, with a little room behind it.</summary>
    public int GetLength()
    {
        var length = LayoutTools.RelativeBounds(Transform, (RectTransform)Transform).Size.X * Transform.LossyScale.X;
        return (int)length + PIXEL_LENGTH_ADJUST;
    }
}
