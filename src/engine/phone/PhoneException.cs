namespace Engine;

/// <summary>What a method of the phone threw.</summary>
public sealed class PhoneException(Exception thrown) : Exception(new PhoneThrowable(thrown).ToString(), thrown);

/// <summary>The same for the phone's own classes: "java.lang.Throwable".</summary>
public sealed class PhoneThrowable(Exception thrown)
{
    public string StackTrace => thrown.ToString();

    public override string ToString() => thrown.Message;
}
