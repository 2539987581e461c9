namespace Vantor.Engine;

/// <summary>A plain class whose public fields content may set. Copies of a component get their own.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ContentAttribute : Attribute;

/// <summary>Content must set this field; the load reports it when it is missing.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;

/// <summary>The behaviour is still to come; until then the member gives the answer that holds when the feature is off.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class NotBuiltAttribute : Attribute;
