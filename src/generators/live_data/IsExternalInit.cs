namespace System.Runtime.CompilerServices;

/// <summary>Records need it, and the compiler's own platform hasn't got it.</summary>
static class IsExternalInit;
