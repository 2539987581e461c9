namespace Vantor;

/// <summary>Something on a map that does its part when the leader uses it, faces it or steps on it.</summary>
public interface I_Event
{
    void ExcuteEvent(Action onFinish);
}
