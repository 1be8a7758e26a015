Console.WriteLine("brisvale");
