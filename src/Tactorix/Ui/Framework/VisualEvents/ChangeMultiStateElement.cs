namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Reacts to further events as well; where two change the same, the last in the list wins.</summary>
/// <remarks>Not used yet. For buttons whose parts react to several states.</remarks>
public sealed class ChangeMultiStateElement : ChangeStateElement
{
    public List<Data> dataList { get; set; } = [];

    public override void RecieveEvent(ChangeStateEvent evType, bool state)
    {
        base.RecieveEvent(evType, state);
        foreach (var data in dataList)
        {
            if (data.eventToRecieve != evType)
                continue;
            CheckInit();
            ChangeStateByEvent(state, data);
        }
    }
}
