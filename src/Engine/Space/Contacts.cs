namespace Vantor.Engine;

/// <summary>Two shapes that overlap, the older one first.</summary>
sealed class Contact(Shape first, Shape second)
{
    public readonly Shape First = first, Second = second;
    /// <summary>Who has heard of the beginning must hear of the end, and nobody else.</summary>
    public bool FirstKnows, SecondKnows;
    public bool Ended;

    /// <summary>Events of one step come in order of creation.</summary>
    public static readonly Comparison<Contact> ByAge = static (one, other) =>
        one.First.Age != other.First.Age ? one.First.Age.CompareTo(other.First.Age) : one.Second.Age.CompareTo(other.Second.Age);
}

/// <summary>Which shapes overlap, for objects that want to hear of it.</summary>
sealed class Contacts(ShapeGrid grid)
{
    readonly List<Shape> _moved = [], _nearby = [];
    readonly List<Contact> _open = [], _begun = [], _over = [];

    /// <summary>The shape may have come into or out of touch: the next <see cref="Send"/> looks.</summary>
    public void Check(Shape shape)
    {
        if (shape.Moved) return;
        shape.Moved = true;
        _moved.Add(shape);
    }

    public void Send()
    {
        // Compare everything first: whoever is told may move, hide and destroy things.
        foreach (Shape shape in _moved)
        {
            shape.Moved = false;
            FindEnds(shape);
            FindBeginnings(shape);
        }
        _moved.Clear();

        _over.Sort(Contact.ByAge);
        foreach (Contact contact in _over) TellEnd(contact);
        _over.Clear();

        _begun.Sort(Contact.ByAge);
        foreach (Contact contact in _begun)
        {
            if (!contact.Ended) { contact.FirstKnows = true; Tell(contact.First, contact.Second, LifeCalls.ShapeEntered); }
            if (!contact.Ended) { contact.SecondKnows = true; Tell(contact.Second, contact.First, LifeCalls.ShapeEntered); }
        }
        _open.AddRange(_begun);
        _begun.Clear();

        bool ended = false;
        foreach (Contact contact in _open)
        {
            if (!contact.Ended) Tell(contact.First, contact.Second, LifeCalls.ShapeStays);
            if (!contact.Ended) Tell(contact.Second, contact.First, LifeCalls.ShapeStays);
            ended |= contact.Ended;
        }
        if (ended) _open.RemoveAll(static contact => contact.Ended);
    }

    void FindEnds(Shape shape)
    {
        if (shape.Contacts is not { } contacts) return;
        for (int i = contacts.Count - 1; i >= 0; i--)
        {
            Contact contact = contacts[i];
            if (shape.Area != null && contact.First.Overlaps(contact.Second)) continue;
            Separate(contact);
            _over.Add(contact);
        }
    }

    void FindBeginnings(Shape shape)
    {
        if (shape.Area == null) return;
        bool listens = shape.Entity.HearsShapes;
        grid.Near(shape.Min, shape.Max, _nearby);
        foreach (Shape other in _nearby)
        {
            if (other.Entity == shape.Entity || !listens && !other.Entity.HearsShapes || Touching(shape, other) || !shape.Overlaps(other)) continue;
            Contact contact = shape.Age < other.Age ? new(shape, other) : new(other, shape);
            (shape.Contacts ??= []).Add(contact);
            (other.Contacts ??= []).Add(contact);
            _begun.Add(contact);
        }
        _nearby.Clear();
    }

    static bool Touching(Shape shape, Shape other)
    {
        if (shape.Contacts is { } contacts)
            foreach (Contact contact in contacts) if (contact.First == other || contact.Second == other) return true;
        return false;
    }

    /// <summary>The shape is gone: both sides hear it at once.</summary>
    public void End(Shape shape)
    {
        while (shape.Contacts is { Count: > 0 } contacts)
        {
            Contact contact = contacts[0];
            Separate(contact);
            TellEnd(contact);
        }
    }

    static void Separate(Contact contact)
    {
        contact.Ended = true;
        contact.First.Contacts!.Remove(contact);
        contact.Second.Contacts!.Remove(contact);
    }

    static void TellEnd(Contact contact)
    {
        if (contact.First.Entity.Scene is { Ending: true } scene && contact.Second.Entity.Scene == scene) return;
        if (contact.FirstKnows) Tell(contact.First, contact.Second, LifeCalls.ShapeLeft);
        if (contact.SecondKnows) Tell(contact.Second, contact.First, LifeCalls.ShapeLeft);
    }

    public void Clear()
    {
        foreach (Shape shape in _moved) shape.Moved = false;
        _moved.Clear();
        _open.Clear();
    }

    /// <summary>Components that are switched off hear it too: a leader who may not move still knows where he stands.</summary>
    static void Tell(Shape mine, Shape other, LifeCalls what)
    {
        IReadOnlyList<Component> components = mine.Entity.Components;
        for (int i = 0; i < components.Count; i++)
            if ((components[i].Calls & what) != 0) components[i].Make(what, mine, other);
    }
}
