namespace Vantor;

/// <summary>A manhole (井盖). It must be opened first; then it is a way to another map, until the party comes back.</summary>
public sealed class Event_井盖 : Component, I_Event
{
    public string locId = "", tpId = "";
    /// <summary>Shut, open.</summary>
    public Sprite[] spriteArr = [];
    public bool isOpen;

    public void ExcuteEvent(Action onFinish)
    {
        if (isOpen)
        {
            AudioSEManager.instance.OnPlayerTp();
            GameManager.instance.OnTP(locId, tpId, true);
        }
        else
        {
            isOpen = true;
            AudioSEManager.instance.PlaySE(Get<AudioPlayer>()?.Clip);
            Need<SpriteRenderer>().Sprite = spriteArr[1];
            // From now on one can step onto it.
            Entity.Layer = MapLayer.StepEvent;
            if (Get<Shape>() is { } shape) shape.Solid = false;
        }
        onFinish();
    }
}
