namespace Vantor.Engine;

/// <summary>A plain class whose public fields content may set. Copies of a component get their own.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ContentAttribute : Attribute;

/// <summary>Content must set this field; the load reports it when it is missing.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;
