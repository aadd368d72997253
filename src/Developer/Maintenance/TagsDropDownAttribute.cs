namespace Tavro.Developer;

/// <summary>Marks a text that is one of the <see cref="Tags"/>, for an editor to offer as a list. It changes nothing in a running game.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TagsDropDownAttribute : Attribute;
