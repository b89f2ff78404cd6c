namespace Quorix;

public interface IRequireParameter
{
    void SetParameter(object? argument) { }
}

/// <summary>A state that takes the argument of the start or message by which it is entered, before any state starts. An argument of another kind arrives as the default value.</summary>
public interface IRequireParameter<T> : IRequireParameter
{
    T Parameter { get; set; }
    void IRequireParameter.SetParameter(object? argument) => Parameter = argument is T value ? value : default!;
}
