namespace Vantor.Engine;

/// <summary>Components that take the same call, in the order in which they were created. Others cost nothing in a frame.</summary>
sealed class CallList(LifeCalls call)
{
    readonly List<Component> _members = [];
    int _known;
    bool _someWent;

    public void Add(Component component) { if ((component.Calls & call) != 0) _members.Add(component); }
    public void Leave(Component component) => _someWent |= (component.Calls & call) != 0;

    /// <summary>What is added during a frame takes its first calls in the next one.</summary>
    public void BeginFrame()
    {
        if (_someWent) _members.RemoveAll(static component => component.Gone);
        _someWent = false;
        _known = _members.Count;
    }

    public void Make()
    {
        for (int i = 0; i < _known; i++)
            if (_members[i] is { Running: true, IsStarted: true } component) component.Make(call);
    }

    public void Clear() { _members.Clear(); _known = 0; _someWent = false; }
}
