namespace Engine;

/// What a method of the phone threw.
public sealed class PhoneException(Exception thrown) : Exception(new PhoneThrowable(thrown).ToString(), thrown);

/// The same for the phone's own classes: "java.lang.Throwable".
public sealed class PhoneThrowable(Exception thrown)
{
    public string StackTrace => thrown.ToString();

    public override string ToString() => thrown.Message;
}
