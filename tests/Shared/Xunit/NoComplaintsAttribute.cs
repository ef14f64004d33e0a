using System;
using System.Reflection;
using Xunit.v3;

[assembly: Testing.NoComplaints]

namespace Testing;

/// <summary>Tells the <see cref="Complaints"/> of a test beside its own failure.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class NoComplaintsAttribute : BeforeAfterTestAttribute
{
    public override void Before(MethodInfo methodUnderTest, IXunitTest test) => Complaints.Hold();

    public override void After(MethodInfo methodUnderTest, IXunitTest test) => Complaints.Release();
}
