namespace Engine;

/// <summary>
/// The phone beneath the game, as the game's platform code knows it: classes found by name, members found by name and signature. On a desktop these classes are
/// written in C# and registered under the phone's names; "getHeight" there is `GetHeight` here. What they throw stays pending until it is asked for, and their listeners
/// are called on a thread of the phone. A reference to an object or a class is good on every thread until it is deleted. 0 is none.
/// </summary>
public static class Phone
{
    [ThreadStatic]
    static Exception? thrown;

    /// <summary>From now on calls by this dotted name reach the public members of `type`. A later registration replaces an earlier one.</summary>
    public static void Register(string className, Type type) => PhoneType.Register(className, type);

    public static nint NewGlobalRef(nint reference) => PhoneReferences.Add(PhoneReferences.Get(reference));

    public static void DeleteLocalRef(nint reference) => PhoneReferences.Delete(reference);

    public static bool IsAssignableFrom(nint from, nint to) => TypeAt(from).Type.IsAssignableTo(TypeAt(to).Type);

    /// <summary>"(Ljava/lang/String;I)V" for a text and an int without result. A type that has no signature is an error that names it.</summary>
    public static string GetSignature(ReadOnlySpan<Type> parameters, Type result) =>
        PhoneSignature.Of(parameters, result);

    // 0 when the class has no such member.
    public static nint GetMethodId(nint javaClass, string name, string signature, bool isStatic) =>
        PhoneReferences.Add(TypeAt(javaClass).Method(name, signature, isStatic));

    public static nint GetFieldId(nint javaClass, string name, Type type, bool isStatic) =>
        PhoneReferences.Add(TypeAt(javaClass).Field(name, type, isStatic));

    /// <summary>`target` is an object, or the class for a static method. A result that is an object comes as a new reference.</summary>
    public static PhoneValue Call(nint target, nint method, PhoneValue[] arguments)
    {
        var called = (PhoneMethod)PhoneReferences.Get(method)!;
        try
        {
            return called.Invoke(called.IsStatic ? null : PhoneReferences.Get(target), arguments);
        }
        catch (Exception error)
        {
            thrown = error;
            return default;
        }
    }

    public static PhoneValue GetField(nint target, nint field) =>
        ((PhoneField)PhoneReferences.Get(field)!).Get(PhoneReferences.Get(target));

    public static void SetField(nint target, nint field, PhoneValue value) =>
        ((PhoneField)PhoneReferences.Get(field)!).Set(PhoneReferences.Get(target), value);

    /// <summary>A reference to a text, an array, a proxy or a runnable, for an argument.</summary>
    public static nint NewReference(object? value) => PhoneReferences.Add(value);

    /// <summary>The text or array behind a reference.</summary>
    public static object? Read(nint reference) => PhoneReferences.Get(reference);

    /// <summary>What the last call on this thread threw, as a `Throwable`, or 0.</summary>
    public static nint ExceptionOccurred() => thrown is null ? 0 : PhoneReferences.Add(new PhoneThrowable(thrown));

    public static void ExceptionClear() => thrown = null;

    /// <summary>On the phone's own thread, where its classes report to their listeners: one after another, in the order given.</summary>
    public static void Post(Action work) => PhoneThread.Post(work);

    static PhoneType TypeAt(nint reference) => (PhoneType)PhoneReferences.Get(reference)!;
}
